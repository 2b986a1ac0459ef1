namespace Vorax.Content.Progress;

/// <summary>
/// All stunts with what they are worth. Each match has its own, so a collector can shine in every one. An enemy is worth 100 points:
/// whoever only flies must not outscore one who fights.
/// </summary>
internal static class Stunts
{
    private const float Sip = 0.2f;
    private const float Draught = 0.5f;

    public static List<StuntBase> Make() =>
    [
        new MultiKillStunt { energyReward = Draught },
        new WetFeetStunt { points = 200, energyReward = Draught },
        new NoHandsStunt { points = 250, energyReward = Draught },
        new IcarusStunt { points = 100, energyReward = Draught },
        new TopSpeedStunt { points = 50, energyReward = Sip },
        new ForesightStunt { points = 250, energyReward = Sip },
        new WreckingBallStunt { points = 250, energyReward = Draught },
        new ReturnToSenderStunt { points = 500, energyReward = Draught },
        new BlastRadiusStunt { points = 250, energyReward = Sip },
        new PinballStunt { points = 100, energyReward = Sip },
        new AScratchStunt { points = 100, energyReward = Draught },
        new CollectorStunt { points = 100, energyReward = Sip },
        new TreasureHunterStunt { points = 100, energyReward = Draught },
        new DiveBomberStunt { points = 100, energyReward = Sip },
        // Everybody swings and jumps all the time: only what is out of the ordinary counts.
        new HighJumpStunt { distance = 150, points = 50, energyReward = Sip },
        new LongJumpStunt { distance = 350, points = 25, energyReward = Sip },
        new LongSwing { distance = 240, points = 25, energyReward = Sip },
        new GrindStunt { velocityRequirement = 20, points = 25, energyReward = Sip },
    ];
}
