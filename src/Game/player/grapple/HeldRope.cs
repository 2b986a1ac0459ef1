namespace Vorax.Player;

/// <summary>What the next gun takes over when a hand changes its weapon on a rope.</summary>
/// <param name="Place">Where the hook is.</param>
/// <param name="Bitten">What it holds on. None: it has not bitten yet, and is thrown anew.</param>
/// <param name="Glide">How it follows that.</param>
/// <param name="DrawnBack">How far the hand has been drawn away.</param>
/// <param name="Reel">Turns on as it did, or stays locked. None: the rope does not hold yet.</param>
/// <param name="IsLeftBehind">He flies on to the hook of the other hand.</param>
public readonly record struct HeldRope(Vector3 Place, GameObject? Bitten, HookGlide Glide, Vector3 DrawnBack, RopeReel? Reel, bool IsLeftBehind);
