using System.Numerics;
using Vorax.Engine;

namespace Vorax;

public static partial class SimplePool
{
    /// <summary>The objects of one template.</summary>
    private sealed class Pool(Template prefab, int size)
    {
        private const string MissingObject =
            "Object is missing from pool. \nThe most likely causes are: \n - Someone calling Destroy() on our object "
            + " - A scene change (which will destroy all our objects).";

        /// <summary>Ready for reuse, the one that waits longest first.</summary>
        private readonly List<PoolMember> inactive = new(size);
        private readonly List<PoolMember> active = new(size);
        private int nextId = 1;

        public PoolMember Take(Vector3 position, Quaternion rotation, bool initialize, out bool wasInstantiated)
        {
            var member = TakeWaiting(logMissing: initialize);
            wasInstantiated = member is null;
            member ??= Make(position, rotation);
            active.Add(member);
            member.Object.SetPose(position, rotation);
            member.StandStill();
            member.Object.SetActive(true);
            if (initialize)
                member.Initialize();
            return member;
        }

        public void GiveBack(PoolMember member, bool cleanup)
        {
            member.Object.SetParent(null);
            if (cleanup)
                member.Cleanup();
            GiveBackRiders(member.Object);
            member.Object.SetActive(false);
            member.Object.CancelDelayedCalls();
            if (member.IsWaiting)
                return;
            member.IsWaiting = true;
            active.Remove(member);
            inactive.Add(member);
        }

        // What another pool lent to the object, and nobody took off it, would be lost below it.
        private static void GiveBackRiders(GameObject carrier)
        {
            while (FindRider(carrier) is { } rider)
                rider.myPool.GiveBack(rider, cleanup: true);
        }

        private static PoolMember? FindRider(GameObject carrier)
        {
            for (int i = 0; i < carrier.Children.Count; i++)
            {
                if ((carrier.Children[i].Get<PoolMember>() ?? FindRider(carrier.Children[i])) is { } rider)
                    return rider;
            }
            return null;
        }

        /// <summary>Returns how many objects were made for it.</summary>
        public int Fill(int count, bool keepAcrossScenes)
        {
            inactive.RemoveAll(static member => !member.Exists());
            int made = 0;
            for (; inactive.Count < count; made++)
            {
                var member = Make(Vector3.Zero, Quaternion.Identity);
                active.Add(member);
                GiveBack(member, cleanup: false);
            }
            if (keepAcrossScenes)
                inactive.ForEach(static member => member.Object.KeepAcrossScenes());
            return made;
        }

        public void Unload(PoolMember member)
        {
            member.Object.SetParent(null);
            active.Remove(member);
            inactive.Remove(member);
            member.Unload();
            member.Object.SetActive(false);
            member.Object.Destroy();
        }

        public void UnloadAll()
        {
            foreach (var member in active.ToArray())
            {
                if (member.Exists())
                    GiveBack(member, cleanup: true);
            }
            foreach (var member in inactive.ToArray())
            {
                if (member.Exists())
                    Unload(member);
            }
            active.Clear();
            inactive.Clear();
            nextId = 1;
        }

        public void TakeAllBack()
        {
            active.RemoveAll(static member => !member.Exists());
            foreach (var member in (PoolMember[])[.. active, .. inactive])
            {
                if (member.Exists() && member.HasStarted)
                    GiveBack(member, cleanup: true);
            }
        }

        private PoolMember? TakeWaiting(bool logMissing)
        {
            while (inactive.Count > 0)
            {
                var member = inactive[0];
                inactive.RemoveAt(0);
                member.IsWaiting = false;
                if (member.Exists())
                    return member;
                if (logMissing)
                    Debug.Log(MissingObject);
            }
            return null;
        }

        private PoolMember Make(Vector3 position, Quaternion rotation)
        {
            var made = prefab.Create(position, rotation);
            made.Name = $"{prefab.Name} ({nextId++})";
            var member = made.Add<PoolMember>();
            member.Join(this);
            return member;
        }
    }
}
