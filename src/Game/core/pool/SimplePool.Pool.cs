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
        private readonly Queue<PoolMember> inactive = new(size);
        private readonly List<PoolMember> active = new(size);
        private int nextId = 1;

        public PoolMember Take(Vector3 position, Quaternion rotation, bool initialize, out bool wasInstantiated)
        {
            var member = TakeWaiting(logMissing: initialize);
            wasInstantiated = member is null;
            member ??= Make(position, rotation);
            AddActive(member);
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
            RemoveActive(member);
            inactive.Enqueue(member);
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
            ForgetWaiting(static member => !member.Exists());
            int made = 0;
            for (; inactive.Count < count; made++)
            {
                var member = Make(Vector3.Zero, Quaternion.Identity);
                AddActive(member);
                GiveBack(member, cleanup: false);
                // Some sound as soon as they appear, and this one has not appeared to anybody.
                member.World.Sound.StopAll(member.Object);
            }
            if (!keepAcrossScenes)
                return made;
            foreach (var member in inactive)
                member.Object.KeepAcrossScenes();
            return made;
        }

        public void Unload(PoolMember member)
        {
            if (member.IsWaiting)
                ForgetWaiting(other => other == member);
            else
                RemoveActive(member);
            End(member);
        }

        private static void End(PoolMember member)
        {
            member.Object.SetParent(null);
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
                    End(member);
            }
            active.Clear();
            inactive.Clear();
            nextId = 1;
        }

        public void TakeAllBack()
        {
            for (int i = active.Count - 1; i >= 0; i--)
            {
                if (!active[i].Exists())
                    RemoveActive(active[i]);
            }
            foreach (var member in (PoolMember[])[.. active, .. inactive])
            {
                if (member.Exists() && member.HasStarted)
                    GiveBack(member, cleanup: true);
            }
        }

        private PoolMember? TakeWaiting(bool logMissing)
        {
            while (inactive.TryDequeue(out var member))
            {
                member.IsWaiting = false;
                if (member.Exists())
                    return member;
                if (logMissing)
                    Log.Info(MissingObject);
            }
            return null;
        }

        private void AddActive(PoolMember member)
        {
            member.Slot = active.Count;
            active.Add(member);
        }

        // The last one takes the place, so that nobody searches among thousands.
        private void RemoveActive(PoolMember member)
        {
            if (member.Slot >= active.Count || active[member.Slot] != member)
                return;
            var last = active[^1];
            active[last.Slot = member.Slot] = last;
            active.RemoveAt(active.Count - 1);
        }

        private void ForgetWaiting(Predicate<PoolMember> isGone)
        {
            for (int left = inactive.Count; left > 0; left--)
            {
                var member = inactive.Dequeue();
                if (!isGone(member))
                    inactive.Enqueue(member);
            }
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
