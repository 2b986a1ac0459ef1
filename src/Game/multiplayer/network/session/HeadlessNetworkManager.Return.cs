namespace Vorax.Multiplayer;

// The way back: everything that belongs to the visit goes, in this order. What rides on the rig stays for the next match.
public sealed partial class HeadlessNetworkManager
{
    private Routine? returning;

    /// <summary>Ends the visit, whatever state it is in. A second call changes nothing.</summary>
    public void ReturnToMainMenu() => LeaveFor(levelManager.mainMenuLoaderScene.scenePath);

    /// <summary>The same, into another scene.</summary>
    public void LeaveFor(string scene)
    {
        if (returning is not { IsRunning: true })
            returning = StartRoutine(DoLeaveFor(scene));
    }

    private IEnumerator<Wait> DoLeaveFor(string scene)
    {
        if (VoiceChatController.Instance is { } voice)
        {
            Log.Info("Disabling the voice chat's broadcast trigger...");
            voice.voiceComms.Broadcasts = false;
        }
        yield return screenFade.FadeOut(Color.White, ScreenFade.defaultFadeTime);
        Log.Info("Unloading pool...");
        SimplePool.UnloadAll();
        Log.Info("Unloading client-side enemies not spawned through SimplePool (part of the scene)...");
        var enemies = new List<GrappleEnemy>();
        World.FindAll(enemies, includeInactive: true);
        enemies.ForEach(static enemy => enemy.Cleanup());
        Log.Info("Resetting refresh rates...");
        GraphicsManager.ResetRefreshRates();
        if (IsClient)
        {
            OfflineScene = scene;
            StopClient();
        }
        else
            World.Scenes.LoadAsync(scene);
        Log.Info("Destroying the network manager...");
        Object.Destroy();
    }
}
