using System.Numerics;
using Vorax.Content.Menus;
using Vorax.Engine;

namespace Vorax.Content.Boards;

/// <summary>
/// Asks by what name the boards shall know whoever plays now, letter by letter, so that a gamepad will do. Somebody else's name makes
/// him the player, with his own runs and achievements.
/// </summary>
internal sealed class NameEntry : Component
{
    private const int MostLetters = 12;
    private const int Columns = 9;
    private const float Cell = 0.27f;

    private static readonly Vector2 Size = new(2.9f, 2);
    private static readonly TextStyle Letters = new(0.2f, MenuColors.Gold) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.1f };

    private Question question = null!;
    private TextRenderer written = null!;
    private CellButton opener = null!;
    private string name = "";
    private bool isOpen;

    /// <summary>Adds the button that tells the present name, and what it opens.</summary>
    public static void Add(GameObject screens, GameObject root, Vector2 place, AuthoredEvent<bool> shown, Action onChanged)
    {
        var entry = root.Add<NameEntry>();
        entry.opener = CellButton.Add(root, "Name", place, new Vector2(0.84f, 0.22f), out var button);
        button.onPressed.Add(entry.Open);
        shown.Add(wanted => button.SetVisible(wanted));
        entry.question = new Question(screens, "boards_name_question", Size);
        entry.AddLetters();
        entry.question.Answer("boards_name_done", 0, () => entry.Accept(onChanged)).SetFocused(true);
        entry.question.Pane.SetVisible(false);
    }

    private void AddLetters()
    {
        var pane = question.Pane;
        var line = Caption.Write(pane.Object, "Written", new Vector2(0, 0.3f), Letters, new Vector2(2.5f, 0.24f));
        pane.onVisible.Add(visible => line.IsWanted = visible);
        written = line.Words.Text;
        for (int i = 0; i <= 'Z' - 'A'; i++)
        {
            char letter = (char)('A' + i);
            AddKey(letter.ToString(), i, () => Write(letter));
        }
        AddKey("<", 'Z' - 'A' + 1, StepBack).leadsBack = true;
    }

    private UIButton AddKey(string sign, int index, Action use)
    {
        var place = new Vector2((index % Columns - Columns / 2) * Cell, 0.04f - index / Columns * 0.2f);
        CellButton.Add(question.Pane.Object, sign, place, new Vector2(Cell - 0.02f, 0.19f), out var key);
        key.onPressed.Add(use);
        question.Pane.onVisible.Add(key.SetVisible);
        return key;
    }

    protected override void OnStart() => ShowName();

    protected override void OnFrame()
    {
        var pressed = World.Actions.PressedControl;
        if (isOpen && pressed is >= Control.A and <= Control.Z && World.Devices.NameOf(pressed) is [var letter])
            Write(char.ToUpperInvariant(letter));
    }

    private void Open()
    {
        name = "";
        written.Text = "";
        SetOpen(true);
    }

    private void SetOpen(bool open)
    {
        isOpen = open;
        question.Pane.SetVisible(open);
    }

    private void Write(char letter)
    {
        if (name.Length < MostLetters)
            written.Text = name += letter;
    }

    // Past the first letter it leaves.
    private void StepBack()
    {
        if (name.Length == 0)
            SetOpen(false);
        else
            written.Text = name = name[..^1];
    }

    private void Accept(Action onChanged)
    {
        SetOpen(false);
        if (name.Length == 0)
            return;
        PlatformManager.Instance?.LogIn(name);
        ShowName();
        onChanged();
    }

    private void ShowName() => opener.Label.Text.Text = PlatformManager.Instance?.loggedInUserName ?? "";
}
