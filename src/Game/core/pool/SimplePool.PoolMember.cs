namespace Vorax;

public static partial class SimplePool
{
    /// <summary>Marks an object as a pool's and knows its parts, so that nobody searches for them while the game runs.</summary>
    private sealed class PoolMember : Component
    {
        private readonly List<IPoolable> listPoolable = [];
        private readonly List<Body> listRigidbodies = [];

        public Pool myPool { get; private set; } = null!;

        /// <summary>In the pool, ready for reuse.</summary>
        public bool IsWaiting { get; set; }

        /// <summary>Place in the pool's list of those that are out.</summary>
        public int Slot { get; set; }

        public bool HasStarted { get; private set; }

        public int Uses { get; private set; }

        public void Join(Pool pool)
        {
            myPool = pool;
            Object.GetAllInChildren(listPoolable, includeInactive: true);
            Object.GetAllInChildren(listRigidbodies, includeInactive: true);
        }

        public void StandStill()
        {
            foreach (var body in listRigidbodies)
            {
                if (!body.Exists())
                    continue;
                body.Velocity = default;
                body.AngularVelocity = default;
            }
        }

        protected override void OnEnable() => Uses++;

        protected override void OnStart() => HasStarted = true;

        public void Initialize()
        {
            foreach (var part in listPoolable)
                part.Initialize();
        }

        public void Cleanup() => TellAll(static part => part.Cleanup());

        public void Unload() => TellAll(static part => part.Unload());

        // One faulty part must not keep the others, nor the next object, from being cleaned up.
        private void TellAll(Action<IPoolable> call)
        {
            foreach (var part in listPoolable)
            {
                try
                {
                    call(part);
                }
                catch (Exception fault)
                {
                    World.Report(fault, part as Component);
                }
            }
        }
    }
}
