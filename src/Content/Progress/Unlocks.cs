/*
 * Adds the UnlockManager to the systems object and hands it the codex lists and one template for
 * each kind of unlock. Nothing is presented here; the manager only receives what it may show.
 */
namespace Vorax.Content.Progress;

/// <summary>What presents each thing that can be earned.</summary>
internal static class Unlocks
{
    public static void AddTo(GameObject systems)
    {
        var unlocks = systems.Add<UnlockManager>();
        unlocks.enemyListData = CodexCatalogue.Enemies;
        unlocks.weaponListData = CodexCatalogue.Weapons;
        unlocks.entityCodexUnlockExperience = UnlockTemplates.Codex;
        unlocks.shardTipUnlockExperience = UnlockTemplates.ShardTip;
        unlocks.killstreakTipUnlockExperience = UnlockTemplates.KillstreakTip;
        unlocks.completeKillTipUnlockExperience = UnlockTemplates.CompleteKillTip;
        unlocks.missileLauncherUnlockExperience = UnlockTemplates.MissileLauncherTip;
        unlocks.seekboiUnlockExperience = UnlockTemplates.SeekboiTip;
        unlocks.slowmoUnlockExperience = LessonTemplates.Slowmo;
        unlocks.zipUnlockExperience = LessonTemplates.Zip;
        // Where the service does not ask for reviews this stays null, so whatever reads it has to
        // expect no template.
        unlocks.reviewUnlockExperience = ServiceAddresses.Instance.asksForReviews ? UnlockTemplates.Review : null;
    }
}
