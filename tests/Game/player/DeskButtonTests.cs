namespace Vorax.Tests;

/// <summary>What the hands see of keys that a player presses too early, too long or all at once.</summary>
public class DeskButtonTests
{
    private const float Frame = 1 / 64f;

    private sealed class Gun : IDeskGun
    {
        public bool canHook { get; set; } = true;
        public bool isAimingAtHookPoint { get; set; }
        public Vector3? hookPosition { get; set; }
        public bool isHanging { get; set; }
        public bool canAimZip { get; set; } = true;
        public bool IsAimingZip { get; set; }
        public bool hasZipTarget { get; set; }
        public bool usesTriggerWhileHanging { get; set; }
        public bool canBeDropped => false;
        public Quaternion barrelTurn => Quaternion.Identity;
        public void RefuseZip() { }
    }

    private sealed class Player(Gun right) : IDeskPlayer
    {
        public IDeskGun? leftGun => null;
        public IDeskGun? rightGun => right;
        public bool isTurnedByGame => false;
        public bool hasZip { get; set; } = true;
        public bool isBlinking => false;
        public bool isSlowMotionActive => false;
        public bool hasBooster => false;
        public bool mayWalk => false;
        public Vector3 FindAimPoint() => Vector3.UnitZ;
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
            hook.Follow(button, new Gun { canHook = gun[i] != 'b', isAimingAtHookPoint = gun[i] == 'p' }, Frame);
            seen[i] = hook.isPressed ? '#' : '.';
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
                canHook = rope[i] != 'o',
                hookPosition = rope[i] == 'o' ? Vector3.One : null,
                usesTriggerWhileHanging = usesTrigger,
            };
            desk.Follow(key[i] == '#', rope[i] == 'g', gun, button);
            seen[i] = button.Pressed ? 'D' : button.Released ? 'U' : button.Held ? '#' : '.';
        }
        Assert.Equal(trigger, new string(seen));
    }

    [Fact]
    public void A_zip_lets_go_of_the_rope_first_then_aims_and_flies_when_something_is_under_the_aim()
    {
        var gun = new Gun { isHanging = true, canAimZip = false, canHook = false, hookPosition = Vector3.One };
        var player = new Player(gun);
        var grip = new DeskGrip();
        var zip = new DeskZip();
        var hookKey = new ButtonState();
        var zipKey = new ButtonState();
        hookKey.Follow(true);
        var idle = new Gun { isAimingAtHookPoint = true };
        grip.Follow(hookKey, idle, Frame);

        Assert.False(Press(held: true));
        Assert.False(grip.isPressed);
        (gun.isHanging, gun.canAimZip) = (false, true);
        Assert.True(Press(held: true));
        (gun.canAimZip, gun.IsAimingZip) = (false, true);
        Assert.True(Press(held: true));
        Assert.False(Press(held: false));
        Assert.False(Press(held: false));
        gun.hasZipTarget = true;
        Assert.True(Press(held: false));
        gun.IsAimingZip = false;
        Assert.False(Press(held: false));
        Assert.False(zip.isBusy);

        bool Press(bool held)
        {
            zipKey.Follow(held);
            return zip.Follow(zipKey, player, grip, Frame);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_zip_key_waits_for_the_end_of_a_blink_only_while_it_is_held(bool isHeld)
    {
        var gun = new Gun { canAimZip = false };
        var zip = new DeskZip();
        var key = new ButtonState();
        key.Follow(true);
        for (int i = 0; i < 64; i++)
        {
            Assert.False(zip.Follow(key, new Player(gun), new DeskGrip(), Frame));
            key.Follow(isHeld);
        }
        gun.canAimZip = true;
        Assert.Equal(isHeld, zip.Follow(key, new Player(gun), new DeskGrip(), Frame));
    }

    [Fact]
    public void Without_a_zip_left_the_hand_keeps_its_rope()
    {
        var gun = new Gun { isHanging = true, canAimZip = false };
        var grip = new DeskGrip();
        var zip = new DeskZip();
        var key = new ButtonState();
        key.Follow(true);
        grip.Follow(key, new Gun { isAimingAtHookPoint = true }, Frame);
        Assert.False(zip.Follow(key, new Player(gun) { hasZip = false }, grip, Frame));
        Assert.True(grip.isPressed);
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
