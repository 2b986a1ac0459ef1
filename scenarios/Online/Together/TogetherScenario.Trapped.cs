/*
 * Opens menus close to an awkward event, over and over, and counts who cannot get back into the
 * game. Each round makes one Fate per client, which draws its event and the times of its presses;
 * bench.Stepped drives them, PressOut then tries to leave, and whoever is still not free is noted
 * and released by Free for the next round. LoseConnections comes after the rounds, for it cuts all
 * clients off the server, and IsInMenu judges where they end up.
 */
using State = Vorax.Player.GrapplePlayer.PlayerState;

namespace Vorax.Scenarios;

// Menus that open and close at the worst moment.
public sealed partial class TogetherScenario
{
    /// <summary>
    /// Reached in the long form by whole rounds, with one added for the remainder. The short form
    /// makes 3 rounds of 8, which is 24.
    /// </summary>
    private const int Moments = 5000;
    private const float SlowFrames = 30;

    /// <summary>Around the moment, to each side.</summary>
    private const float Closeness = 0.4f;
    /// <summary>
    /// How long the moment Start keeps the pause menu locked. TrapThem runs 1.2 s longer: 0.6 s
    /// before the moment and 0.6 s after the lock opens.
    /// </summary>
    private const double SecondsOfWait = 3;

    /// <summary>Times that somebody presses the key that leaves the menu before he calls himself trapped.</summary>
    private const int Patience = 4;

    /// <summary>
    /// Fate draws a number from 0 to Blind, so Blind has to stay the last. Start is played on the
    /// client, the others on his body on the server.
    /// </summary>
    private enum Moment
    {
        Start,
        Death,
        Push,
        Warp,
        Blind,
    }

    private void TrapThem()
    {
        using var bench = Gather(IsShort ? 8 : Bench.MostClients, SlowFrames);
        int rounds = IsShort ? 3 : Moments / bench.Clients.Count + 1;
        int trapped = 0;
        int moments = 0;
        int read = 0;
        var how = new HashSet<string>();
        for (int round = 0; round < rounds; round++)
        {
            // ToList makes them at once, since each Fate reckons its times from bench.Now as it is
            // made.
            var fates = bench.Clients.Select(client => new Fate(bench, client, World.Random)).ToList();
            bench.Stepped += Step;
            bench.Run(SecondsOfWait + 1.2);
            // Stops as soon as all are free; otherwise there are up to 4 presses 0.7 s apart, 2.8
            // s in all.
            for (int press = 0; press < Patience && fates.Exists(static fate => !fate.IsFree); press++)
            {
                fates.ForEach(static fate => fate.PressOut());
                bench.Run(0.7);
            }
            // Step holds the fates of this round; left attached, it would go on stepping them in
            // the next one.
            bench.Stepped -= Step;
            moments += fates.Count;
            read += fates.Count(static fate => fate.HasRead);
            foreach (var fate in fates.Where(static fate => !fate.IsFree))
            {
                trapped++;
                how.Add(fate.ToString());
                fate.Free();
            }

            void Step() => fates.ForEach(static fate => fate.Step());
        }
        var (lost, left) = LoseConnections(bench, how);
        Figure("moments", moments + lost, "at which somebody opened or closed a menu");
        // Gives the count of trapped players its weight: where hardly a menu opened, hardly
        // anybody could be trapped. Of 24 moments at least 13 must pass.
        Check("menus_open", read > moments / 2, $"only {read} of {moments} ever had a menu before their eyes");
        Bar("trapped", trapped + left, 0, "players who could not leave it");
        Check("nobody_is_trapped", trapped + left == 0, string.Join("; ", how.Take(8)));
    }

    // The line breaks while they read: they must find themselves in a menu that they can use.
    private static (int Lost, int Trapped) LoseConnections(Bench bench, HashSet<string> how)
    {
        for (int i = 0; i < bench.Clients.Count; i++)
        {
            using var turn = bench.Clients[i].World.Enter();
            var pause = EntityManager.Instance!.player!.pauseMenuController!;
            pause.Pause();
            // Clients 0, 2, 4 and so on are one screen deeper, so the line breaks in both
            // situations.
            if (i % 2 == 0)
                pause.ShowSettings();
        }
        bench.Run(0.05);
        using (bench.Server.World.Enter())
        {
            // A copy, since Disconnect may shorten the list during the loop.
            foreach (var connection in bench.Server.Session.Connections.ToArray())
                connection.Disconnect();
        }
        bench.RunUntil(() => bench.Clients.All(static client => IsInMenu(client.World)), 20);
        var trapped = bench.Clients.Where(static client => !IsInMenu(client.World)).ToList();
        how.UnionWith(trapped.Select(static client => $"lost connection: {client.World.Scenes.ActiveName}, {client.World.FindAny<GrapplePlayer>()?.state}"));
        return (bench.Clients.Count, trapped.Count);
    }

    private static bool IsInMenu(World world)
    {
        using var turn = world.Enter();
        // Without an EntityManager he is out of the game, an element that can be hovered gives him
        // something to press, and his rig must be in Menu with neither pause nor full screen left
        // open.
        return EntityManager.Instance is null && world.Shared<UIElements>().All.Any(static element => element.canBeHovered)
            && world.FindAny<GrapplePlayer>() is { state: State.Menu, pauseMenuController: { isPaused: false, fullscreenController.isOpen: false } };
    }

    /// <summary>One moment of one player, and the keys that he presses around it.</summary>
    private sealed class Fate
    {
        private readonly Bench bench;
        private readonly Machine client;
        private readonly Moment moment;
        /// <summary>
        /// What the second press does: 0 is the pause key again, 1 the settings, 2 the codex, 3 the
        /// shop.
        /// </summary>
        private readonly int screen;
        private readonly double comesAt;
        private readonly double[] presses;
        private bool hasCome;
        private bool hasStarted;
        private int pressed;

        public Fate(Bench bench, Machine client, Rng chance)
        {
            (this.bench, this.client) = (bench, client);
            moment = (Moment)chance.Range(0, (int)Moment.Blind + 1);
            screen = chance.Range(0, 4);
            // The moment lies 0.6 s ahead and the presses within 0.4 s of it, so none lies before
            // the start: made at 10, it comes at 10.6, with presses between 10.2 and 11.
            comesAt = bench.Now + 0.6;
            presses = [comesAt + chance.Range(-Closeness, Closeness), comesAt + chance.Range(-Closeness, Closeness)];
            // Step takes them by index, so an early second press would otherwise wait behind a
            // late first one.
            Array.Sort(presses);
        }

        /// <summary>A menu was open at some time around the moment.</summary>
        public bool HasRead { get; private set; }

        public bool IsFree
        {
            get
            {
                using var turn = client.World.Enter();
                return Rig.state == State.Play && Pause is { isPaused: false, fullscreenController.isOpen: false };
            }
        }

        /// <summary>
        /// Hides the Rig of the scenario. It gives this client's rig only within a turn of his
        /// world, which the callers take first.
        /// </summary>
        private static GrapplePlayer Rig => EntityManager.Instance!.player!;

        private static PauseMenuController Pause => Rig.pauseMenuController!;

        public override string ToString()
        {
            using var turn = client.World.Enter();
            return $"{moment} with screen {screen}, pressed {presses[0] - comesAt:0.00} and {presses[1] - comesAt:0.00} s after: {Rig.state}, paused {Pause.isPaused}, {Pause.fullscreenController!.visibleMenu}";
        }

        /// <summary>
        /// Called at each step of the bench. It makes at most one press, and that goes before the
        /// moment if both are due in the same step.
        /// </summary>
        public void Step()
        {
            HasRead |= !IsFree;
            if (pressed < presses.Length && bench.Now >= presses[pressed])
                Press(pressed++);
            if (!hasCome && bench.Now >= comesAt)
                Come();
            // The assignment also hands on true, so the lock opens once and not again in later
            // steps.
            if (moment == Moment.Start && !hasStarted && bench.Now >= comesAt + SecondsOfWait)
                LetStart(hasStarted = true);
        }

        public void PressOut()
        {
            using var turn = client.World.Enter();
            // The same key opens the menu, so only somebody who is paused may press it.
            if (Pause.isPaused)
                client.Keys.Tap(PlayerAction.Pause);
        }

        public void Free()
        {
            using var turn = client.World.Enter();
            // Unlocked before closing, so that he can pause again in the next round whatever his
            // moment was.
            Pause.pauseEnabled = true;
            Pause.Close();
        }

        // The key first; then whatever he has opened, another screen.
        private void Press(int number)
        {
            using var turn = client.World.Enter();
            if (number == 0 || screen == 0)
                client.Keys.Tap(PlayerAction.Pause);
            else if (screen == 1)
                Pause.ShowSettings();
            else if (screen == 2)
                Pause.ShowCodex();
            else
                Pause.ShowShop();
        }

        private void Come()
        {
            hasCome = true;
            // Start concerns nothing but the client's own menu; the other moments are done to his
            // body on the server, as they would be in a real game.
            if (moment == Moment.Start)
            {
                LetStart(false);
                return;
            }
            using var turn = bench.Server.World.Enter();
            var body = BodyOnServer();
            switch (moment)
            {
                case Moment.Death: body.Kill(null, DamageTypes.System); break;
                case Moment.Push: body.Push(new Vector3(0, 2000, 900), PushKind.Impulse); break;
                case Moment.Warp: body.Warp(new Pose(new Vector3(40, 140, 20), Quaternion.Identity), new Vector3(0, 0, 30)); break;
                case Moment.Blind: body.Blind(); break;
            }
        }

        /// <summary>
        /// Called twice for Start: with false when the moment comes and with true SecondsOfWait
        /// later.
        /// </summary>
        private void LetStart(bool isFree)
        {
            using var turn = client.World.Enter();
            Pause.pauseEnabled = isFree;
        }

        /// <summary>
        /// Takes the client's turn for the id, inside the server's turn that Come holds, and then
        /// finds the body with the same id on the server.
        /// </summary>
        private PlayerBody BodyOnServer()
        {
            uint id;
            using (client.World.Enter())
                id = EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId;
            return bench.Server.World.Network!.Find(id)!.Get<PlayerBody>()!;
        }
    }
}
