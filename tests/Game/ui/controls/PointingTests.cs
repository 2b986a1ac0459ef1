namespace Vorax.Tests;

public class PointingTests : IDisposable
{
    private readonly MenuStand stand = new();

    public void Dispose() => stand.Dispose();

    [Theory]
    [InlineData(0, 0, 1)]    // on the button and off it there
    [InlineData(-1, 0, 0)]   // pressed beside it, let go on it
    [InlineData(0, -1, 0)]   // pressed on it, let go beside it
    public void A_press_counts_where_it_begins_and_ends(float pressAt, float releaseAt, int uses)
    {
        var button = stand.AddButton(0, 0);
        int pressed = 0;
        button.onPressed.Add(() => pressed++);
        stand.PointAt(button.Position + new Vector3(pressAt, 0, 0));
        stand.Desk.Report(Control.MouseLeft, true);
        stand.Run(2);
        stand.PointAt(button.Position + new Vector3(releaseAt, 0, 0));
        stand.Desk.Report(Control.MouseLeft, false);
        stand.Run(2);
        Assert.Equal(uses, pressed);
    }

    // Whoever holds a key to skip a story means nothing that comes up after it.
    [Theory]
    [InlineData(Control.MouseLeft)]
    [InlineData(Control.PadSouth)]
    public void A_key_that_was_held_before_the_menu_came_uses_nothing(Control key)
    {
        var button = stand.AddButton(0, 0);
        button.SetFocused(true);
        button.onPressed.Add(() => Assert.Fail("used"));
        stand.PointAt(button.Position);
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Desk.Report(key, true);
        stand.Run(2);
        stand.Player.state = GrapplePlayer.PlayerState.Menu;
        stand.Run(2);
        stand.Desk.Report(key, false);
        stand.Run(2);
    }

    [Fact]
    public void What_comes_up_below_a_resting_mouse_lights_up_once_it_moves()
    {
        var place = stand.AddButton(0, 0).Position;
        stand.PointAt(place);
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Run(2);
        stand.Player.state = GrapplePlayer.PlayerState.Menu;
        stand.Run(2);
        Assert.Null(stand.World.Shared<UIElements>().hovered);
        stand.PointAt(place + new Vector3(0.01f, 0, 0));
        Assert.NotNull(stand.World.Shared<UIElements>().hovered);
    }

    // Whoever still fires as a match ends has chosen nothing on the board that comes.
    [Fact]
    public void Where_the_program_puts_the_pointer_a_press_means_nothing_until_it_moves()
    {
        var button = stand.AddButton(0, 0);
        int uses = 0;
        button.onPressed.Add(() => uses++);
        stand.PointAt(button.Position + new Vector3(-1, 0, 0));
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Run(2);
        stand.Player.state = GrapplePlayer.PlayerState.Menu;
        stand.Run(2);
        var inView = stand.Player.hmdCamera.WorldToViewport(button.Position);
        stand.Desk.Pointer = new Vector2(inView.X, inView.Y) * 2 - Vector2.One;
        stand.Run(2);
        Assert.Null(stand.World.Shared<UIElements>().hovered);
        stand.Press(Control.MouseLeft);
        Assert.Equal(0, uses);
        stand.Desk.ReportMotion(Vector2.UnitX);
        stand.Run(2);
        stand.Press(Control.MouseLeft);
        Assert.Equal(1, uses);
    }

    [Fact]
    public void What_a_press_brings_up_in_its_own_place_is_not_meant_by_it()
    {
        var play = stand.AddButton(0, 0);
        var next = stand.AddButton(0, 0);
        next.SetVisible(false);
        play.onPressed.Add(() =>
        {
            play.SetVisible(false);
            next.SetVisible(true);
        });
        stand.PointAt(play.Position + new Vector3(0.02f, 0, 0));
        stand.Press(Control.MouseLeft);
        stand.Run(3);
        Assert.Empty(next.activeRaycasters);
    }

    [Fact]
    public void Leaving_the_menu_with_a_held_button_uses_nothing()
    {
        var button = stand.AddButton(0, 0);
        button.onPressed.Add(() => Assert.Fail("used"));
        stand.PointAt(button.Position);
        stand.Desk.Report(Control.MouseLeft, true);
        stand.Run(2);
        Assert.Equal(UIButton.ButtonStates.Down, button.buttonState);
        stand.Player.state = GrapplePlayer.PlayerState.Play;
        stand.Run(2);
        stand.Desk.Report(Control.MouseLeft, false);
        stand.Run(2);
        Assert.Equal(UIButton.ButtonStates.Normal, button.buttonState);
    }

    [Fact]
    public void A_click_counts_although_the_focus_is_on_what_has_closed()
    {
        var other = stand.AddButton(0.5f, 0);
        var closing = stand.AddButton(-0.5f, 0);
        int uses = 0;
        other.onPressed.Add(() => uses++);
        closing.onPressed.Add(() => closing.SetEnabled(false));
        closing.SetFocused(true);
        stand.PointAt(other.Position);
        stand.Press(Control.PadSouth);
        stand.Press(Control.PadSouth);
        Assert.Equal((false, 0), (closing.isEnabled, uses));
        stand.Press(Control.MouseLeft);
        Assert.Equal(1, uses);
    }

    [Fact]
    public void A_hidden_button_cannot_be_used_and_a_disabled_one_only_speaks()
    {
        var hidden = stand.AddButton(-1, 0);
        var closed = stand.AddButton(1, 0);
        hidden.SetVisible(false);
        closed.SetEnabled(false);
        closed.hoverText = new LocalizableString("campaign_menu_level_tooltip_1");
        foreach (var button in (UIButton[])[hidden, closed])
        {
            button.onPressed.Add(() => Assert.Fail("used"));
            stand.PointAt(button.Position);
            stand.Press(Control.MouseLeft);
        }
        Assert.Empty(hidden.activeRaycasters);
        Assert.Single(closed.activeRaycasters);
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(0.1f, 0.75f)]
    [InlineData(-0.19f, 0.025f)]
    public void A_slider_takes_the_value_under_the_ray(float beside, float expected)
    {
        var slider = stand.AddControl<UISlider>(0, 0);
        float told = -1;
        slider.onPressed.Add(value => told = value);
        stand.PointAt(slider.Position + new Vector3(beside, 0, 0));
        stand.Press(Control.MouseLeft);
        Assert.Equal(expected, slider.value, 0.01f);
        Assert.Equal(slider.value, told);
    }

    [Fact]
    public void A_gamepad_goes_from_line_to_line_and_steps_sliders()
    {
        var top = stand.AddButton(-0.5f, 0.4f);
        var slider = stand.AddControl<UISlider>(0.6f, 0);
        var bottom = stand.AddButton(-0.5f, -0.4f);
        bool isUsed = false;
        bottom.onPressed.Add(() => isUsed = true);
        stand.Press(Control.PadDown);
        Assert.Single(top.activeRaycasters);
        stand.Press(Control.PadDown);
        Assert.Single(slider.activeRaycasters);
        slider.value = 0.5f;
        stand.Press(Control.PadRight);
        Assert.Equal(0.55f, slider.value, 0.001f);
        stand.Press(Control.PadSouth);
        Assert.Equal(0.55f, slider.value, 0.001f);
        stand.Press(Control.PadDown);
        stand.Press(Control.PadSouth);
        Assert.True(isUsed);
    }

    // Neighbours hardly ever stand at quite the same height.
    [Theory]
    [InlineData(0.5f, -0.7f, 0.5f, -0.3f)]
    [InlineData(3.2f, -2.9f, -0.6f, -0.5f)]   // what lies below lies aside, too
    public void Down_leads_to_what_lies_below_and_not_to_what_stands_beside(float x, float beside, float belowX, float belowY)
    {
        var top = stand.AddButton(x, 0.3f);
        stand.AddButton(beside, 0.25f);
        var below = stand.AddButton(belowX, belowY);
        top.SetFocused(true);
        stand.Press(Control.PadDown);
        stand.Press(Control.PadDown);
        Assert.Single(below.activeRaycasters);
    }

    [Fact]
    public void The_key_that_steps_back_uses_the_way_back()
    {
        var back = stand.AddButton(0, 0);
        back.leadsBack = true;
        int uses = 0;
        back.onPressed.Add(() => uses++);
        stand.Press(Control.Escape);
        stand.Press(Control.PadEast);
        Assert.Equal(2, uses);
    }
}
