namespace Vorax.Tests;

/// <summary>What the hands see of keys that a player presses too early, too long or all at once.</summary>
public class DeskButtonTests
{
    private const float Frame = 1 / 64f;

    private sealed class Gun : IDeskGun
    {
        public bool CanHook { get; set; } = true;
        public bool IsAimingAtHookPoint { get; set; }
        public Vector3? HookPosition { get; set; }
        public bool IsHanging { get; set; }
        public bool CanAimZip { get; set; } = true;
        public bool IsAimingZip { get; set; }
        public bool HasZipTarget { get; set; }
        public bool UsesTriggerWhileHanging { get; set; }
        public bool CanBeDropped => false;
        public Quaternion BarrelTurn => Quaternion.Identity;
    }

    private sealed class Player(Gun right) : IDeskPlayer
    {
        public IDeskGun? LeftGun => null;
        public IDeskGun? RightGun => right;
        public bool IsTurnedByGame => false;
        public bool HasZip { get; set; } = true;
        public bool IsBlinking => false;
        public bool IsSlowMotionActive => false;
        public bool HasBooster => false;
        public bool MayWalk => false;
        public Vector3 FindAimPoint(Pose eye) => Vector3.UnitZ;
    }

    // One letter a frame. Key: # held, . up. Gun: r ready, p ready with a hook point under the aim, b busy.
    [Theory]
    [InlineData("##..", "pppp", "##..")]
    [InlineData("#####..", "bbppppp", "..###..")]
    [InlineData("###...", "bbbppp", "......")]
    [InlineData("#.......", "rrpppppp", "........")]
    [InlineData("############..", "rrrrrrrrrrrrrr", "..........##..")]
    [InlineData("########", "prrppppp", "########")]
    public void A_hook_key_grips_once_when_the_gun_can_take_it(string key, string gun, string grip)
    {
        var hook = new DeskGrip();
        var button = new ButtonState();
        var seen = new char[key.Length];
        for (int i = 0; i < key.Length; i++)
        {
            button.Follow(key[i] == '#');
            hook.Follow(button, new Gun { CanHook = gun[i] != 'b', IsAimingAtHookPoint = gun[i] == 'p' }, Frame);
            seen[i] = hook.IsPressed ? '#' : '.';
        }
        Assert.Equal(grip, new string(seen));
    }

    // Rope: g the grip goes down, o a hook is out, . nothing. Trigger: # held, D pressed, U released, . up.
    [Theory]
    [InlineData("######..", "..goo...", "D#...#U.", false)]
    [InlineData("..####..", "goo.....", "...###U.", false)]
    [InlineData("##.###..", ".gooooo.", "D.......", false)]
    [InlineData("##.###..", ".gooooo.", "D..D##U.", true)]
    [InlineData("####....", ".gooooo.", "D.......", true)]
    public void Fire_stays_hidden_while_a_hook_is_out(string key, string rope, string trigger, bool usesTrigger)
    {
        var desk = new DeskTrigger();
        var button = new ButtonState();
        var seen = new char[key.Length];
        for (int i = 0; i < key.Length; i++)
        {
            var gun = new Gun
            {
                CanHook = rope[i] != 'o',
                HookPosition = rope[i] == 'o' ? Vector3.One : null,
                UsesTriggerWhileHanging = usesTrigger,
            };
            desk.Follow(key[i] == '#', rope[i] == 'g', gun, button);
            seen[i] = button.Pressed ? 'D' : button.Released ? 'U' : button.Held ? '#' : '.';
        }
        Assert.Equal(trigger, new string(seen));
    }

    [Fact]
    public void A_zip_lets_go_of_the_rope_first_then_aims_and_flies_when_something_is_under_the_aim()
    {
        var gun = new Gun { IsHanging = true, CanAimZip = false, CanHook = false, HookPosition = Vector3.One };
        var player = new Player(gun);
        var grip = new DeskGrip();
        var zip = new DeskZip();
        var hookKey = new ButtonState();
        var zipKey = new ButtonState();
        hookKey.Follow(true);
        var idle = new Gun { IsAimingAtHookPoint = true };
        grip.Follow(hookKey, idle, Frame);

        Assert.False(Press(held: true));
        Assert.False(grip.IsPressed);
        (gun.IsHanging, gun.CanAimZip) = (false, true);
        Assert.True(Press(held: true));
        (gun.CanAimZip, gun.IsAimingZip) = (false, true);
        Assert.True(Press(held: true));
        Assert.False(Press(held: false));
        Assert.False(Press(held: false));
        gun.HasZipTarget = true;
        Assert.True(Press(held: false));
        gun.IsAimingZip = false;
        Assert.False(Press(held: false));
        Assert.False(zip.IsBusy);

        bool Press(bool held)
        {
            zipKey.Follow(held);
            return zip.Follow(zipKey, player, grip, Frame);
        }
    }

    [Fact]
    public void Without_a_zip_left_the_hand_keeps_its_rope()
    {
        var gun = new Gun { IsHanging = true, CanAimZip = false };
        var grip = new DeskGrip();
        var zip = new DeskZip();
        var key = new ButtonState();
        key.Follow(true);
        grip.Follow(key, new Gun { IsAimingAtHookPoint = true }, Frame);
        Assert.False(zip.Follow(key, new Player(gun) { HasZip = false }, grip, Frame));
        Assert.True(grip.IsPressed);
    }

    // Pull key: # held, . up. Rope: o out or about to be thrown.
    [Theory]
    [InlineData("###..", ".....", "###..")]
    [InlineData("#####", "ooo..", ".....")]
    [InlineData("####.#", "..oo..", "##...#")]
    public void The_pull_key_boosts_only_where_there_is_no_rope(string key, string rope, string boosted)
    {
        var desk = new DeskBooster();
        var pull = new ButtonState();
        var seen = new char[key.Length];
        for (int i = 0; i < key.Length; i++)
        {
            pull.Follow(key[i] == '#');
            seen[i] = desk.Follow(new ButtonState(), pull, rope[i] == 'o') ? '#' : '.';
        }
        Assert.Equal(boosted, new string(seen));
    }
}
