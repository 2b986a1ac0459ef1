/*
 * Keeps four tables, one for each type of value, under the numbers that GetKeyId makes from names.
 * SetValue writes to the local table and the getters read from it. In OnFrame the owner hands each
 * table a delegate that sends a value off as a Call. Where the Call arrives, its handler passes
 * the value to Accept, which puts it into the table of the same type if its key is expected.
 */
namespace Vorax.Toolbox;

/// <summary>
/// Values that a player's own client knows best and the server needs: his speed, his ping. Each has a name, of which only a number
/// travels. Every peer reads them; the owner writes.
/// </summary>
public sealed partial class ClientToServerDataSync : NetworkComponent
{
    /// <summary>Vectors that are nearer to each other than this, squared, are the same.</summary>
    private const float SameSquared = 9.99999944e-11f;

    /// <summary>
    /// One Call object serves all instances, so its handler is static and gets the component it
    /// acts on as an argument.
    /// </summary>
    private static readonly Call<ClientToServerDataSync, (int KeyId, Vector3 Value)> CmdSetVector3Value =
        new("CmdSetVector3Value", From.Owner, static (sync, sent) => sync.Accept(sync.dictVector3, sent));

    private static readonly Call<ClientToServerDataSync, (int KeyId, Vector4 Value)> CmdSetVector4Value =
        new("CmdSetVector4Value", From.Owner, static (sync, sent) => sync.Accept(sync.dictVector4, sent));

    private static readonly Call<ClientToServerDataSync, (int KeyId, bool Value)> CmdSetBooleanValue =
        new("CmdSetBooleanValue", From.Owner, static (sync, sent) => sync.Accept(sync.dictBoolean, sent));

    private static readonly Call<ClientToServerDataSync, (int KeyId, float Value)> CmdSetFloatValue =
        new("CmdSetFloatValue", From.Owner, static (sync, sent) => sync.Accept(sync.dictFloat, sent));

    /// <summary>
    /// Each table gets its own test for equal values. For vectors, a gap of 0.00002 is 4e-10 when
    /// squared and counts as a change; 0.000005 gives 2.5e-11 and does not.
    /// </summary>
    private readonly KeyedValues<Vector3> dictVector3 = new(static (a, b) => Vector3.DistanceSquared(a, b) < SameSquared);
    private readonly KeyedValues<Vector4> dictVector4 = new(static (a, b) => Vector4.DistanceSquared(a, b) < SameSquared);
    /// <summary>
    /// Flags and plain numbers have no tolerance: the smallest difference counts as a change.
    /// </summary>
    private readonly KeyedValues<bool> dictBoolean = new(static (a, b) => a == b);
    private readonly KeyedValues<float> dictFloat = new(static (a, b) => a == b);

    // Kept, so that no frame makes them anew.
    private readonly Action<int, Vector3> sendVector3;
    private readonly Action<int, Vector4> sendVector4;
    private readonly Action<int, bool> sendBoolean;
    private readonly Action<int, float> sendFloat;

    public ClientToServerDataSync()
    {
        // These delegates capture this component, so they belong to the instance and are made in
        // the constructor, where a field initializer could not use it.
        sendVector3 = (keyId, value) => CmdSetVector3Value.Send(this, (keyId, value));
        sendVector4 = (keyId, value) => CmdSetVector4Value.Send(this, (keyId, value));
        sendBoolean = (keyId, value) => CmdSetBooleanValue.Send(this, (keyId, value));
        sendFloat = (keyId, value) => CmdSetFloatValue.Send(this, (keyId, value));
    }

    /// <summary>Seconds between two sends of the same value.</summary>
    public float syncInterval { get; set; } = 0.1f;

    /// <summary>
    /// The overloads that take a name compute a digest at each call, even for a known name. Code
    /// that runs every frame should keep the number from GetKeyId and use the other overload.
    /// </summary>
    public Vector3 GetVector3Value(string name) => GetVector3Value(GetKeyId(name));

    public Vector3 GetVector3Value(int keyId) => dictVector3.Get(keyId);

    public Vector4 GetVector4Value(string name) => GetVector4Value(GetKeyId(name));

    public Vector4 GetVector4Value(int keyId) => dictVector4.Get(keyId);

    public bool GetBooleanValue(string name) => GetBooleanValue(GetKeyId(name));

    public bool GetBooleanValue(int keyId) => dictBoolean.Get(keyId);

    public float GetFloatValue(string name) => GetFloatValue(GetKeyId(name));

    public float GetFloatValue(int keyId) => dictFloat.Get(keyId);

    public void SetValue(string name, Vector3 value, bool syncToServer) => SetValue(GetKeyId(name), value, syncToServer);

    /// <summary>
    /// The type of the value picks the table, so one key can hold a vector and a float side by
    /// side, and a getter finds only what was set with its own type.
    /// </summary>
    public void SetValue(int keyId, Vector3 value, bool syncToServer) => dictVector3.Set(keyId, value, syncToServer);

    public void SetValue(string name, Vector4 value, bool syncToServer) => SetValue(GetKeyId(name), value, syncToServer);

    public void SetValue(int keyId, Vector4 value, bool syncToServer) => dictVector4.Set(keyId, value, syncToServer);

    public void SetValue(string name, bool value, bool syncToServer) => SetValue(GetKeyId(name), value, syncToServer);

    /// <summary>
    /// A key that is not made from one of Names can be set and read locally, but Accept drops it on
    /// arrival. A new value to be sent needs its name in that list, on both sides.
    /// </summary>
    public void SetValue(int keyId, bool value, bool syncToServer) => dictBoolean.Set(keyId, value, syncToServer);

    public void SetValue(string name, float value, bool syncToServer) => SetValue(GetKeyId(name), value, syncToServer);

    public void SetValue(int keyId, float value, bool syncToServer) => dictFloat.Set(keyId, value, syncToServer);

    protected override void OnFrame()
    {
        // Peers that do not own the object still hold values but send none; the Calls are declared
        // for the owner too.
        if (!IsOwned)
            return;
        // Read once, so that the four tables measure their intervals against the same moment. An
        // owned object needs a running network here.
        double now = World.Network!.Time;
        dictVector3.Send(now, syncInterval, sendVector3);
        dictVector4.Send(now, syncInterval, sendVector4);
        dictBoolean.Send(now, syncInterval, sendBoolean);
        dictFloat.Send(now, syncInterval, sendFloat);
    }

    // Any number may come as a key; nobody would ever read the others.
    private void Accept<T>(KeyedValues<T> values, (int KeyId, T Value) sent) where T : struct
    {
        // An unknown key is dropped without a word, which keeps the tables from growing with
        // whatever numbers arrive.
        if (IsExpected(sent.KeyId))
            values.Set(sent.KeyId, sent.Value, syncToServer: true);
    }
}
