namespace Vorax.Multiplayer;

/// <summary>
/// Shares a stream: the run by which all machines fly the same units, and who of them falls. A hit on a unit names the stream and the
/// unit's number.
/// </summary>
public sealed class SharedStream : EntityMirror<VoraxEnemy>, IBodies
{
    private static readonly Call<SharedStream, (ushort Number, NetworkReference By, byte With)> RpcUnitEnded =
        new("RpcUnitEnded", To.All, static (stream, end) => stream.SeeUnitEnd(end.Number, end.By, end.With));

    private static readonly Call<SharedStream, (ushort Number, float Health)> RpcUnitHurt =
        new("RpcUnitHurt", To.All, static (stream, hurt) => stream.Entity?.FindUnit(hurt.Number)?.SeeHealth(hurt.Health));

    private static readonly Call<SharedStream> RpcRunEnded = new("RpcRunEnded", To.All, static stream => stream.Entity?.SeeRunEnd());

    private readonly Synced<StreamCourse> course;
    private readonly Synced<StreamRun> run;

    /// <summary>For whoever comes in the middle: all others hear of each unit by a call.</summary>
    private readonly Synced<StreamAccount> account;

    private readonly Action<VoraxUnit, UnitFate, PlayerEntity?, DamageTypes> tellUnitEnd;
    private readonly Action<VoraxUnit> tellUnitHurt;
    private readonly Action tellRunEnd;

    public SharedStream()
    {
        course = Sync<StreamCourse>();
        run = Sync<StreamRun>();
        account = Sync(start: new StreamAccount());
        tellUnitEnd = (unit, fate, by, with) =>
            RpcUnitEnded.Send(this, ((ushort)unit.number, by.OrNone()?.identity, (byte)(fate == UnitFate.Killed ? 1 + with : 0)));
        tellUnitHurt = unit => RpcUnitHurt.Send(this, ((ushort)unit.number, unit.health));
        tellRunEnd = () => RpcRunEnded.Send(this);
    }

    /// <summary>They fly by the clock.</summary>
    public bool areSeenLate => false;

    public ushort NumberOf(Collider struck) => (ushort)(struck.Object.GetInParents<VoraxUnit>()?.number ?? 0);

    public PlayerEntity? Find(ushort number) => Entity?.FindUnit(number);

    public PoseMoment? PlaceAt(double time, ushort number) =>
        Entity is { } stream && stream.FindUnit(number) is { } unit && stream.PlaceOf(unit, time) is { } place
            ? new PoseMoment(time, place.Position, place.Rotation)
            : null;

    protected override void CopyFrom(VoraxEnemy stream)
    {
        course.Set(stream.course);
        run.Set(stream.run);
        account.Set(stream.account);
    }

    protected override void CopyTo(VoraxEnemy stream, bool isNews)
    {
        stream.SeeCourse(course);
        if (stream.run != run.Value)
            stream.SeeRun(run, isNews ? null : account.Value);
    }

    protected override void OnStartServer()
    {
        if (Entity is { } stream)
        {
            stream.OnUnitEnded += tellUnitEnd;
            stream.OnUnitHurt += tellUnitHurt;
            stream.OnRunEnded += tellRunEnd;
        }
        base.OnStartServer();
    }

    protected override void OnStopServer()
    {
        base.OnStopServer();
        if (Entity is not { } stream)
            return;
        stream.OnUnitEnded -= tellUnitEnd;
        stream.OnUnitHurt -= tellUnitHurt;
        stream.OnRunEnded -= tellRunEnd;
    }

    private void SeeUnitEnd(int number, NetworkReference by, byte with)
    {
        if (with == 0)
            Entity?.SeeUnitEnd(number, UnitFate.Removed, null, DamageTypes.Other);
        else
            Entity?.SeeUnitEnd(number, UnitFate.Killed, SharedActivity.Find(by), (DamageTypes)(with - 1));
    }
}
