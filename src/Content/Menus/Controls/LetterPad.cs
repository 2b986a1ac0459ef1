namespace Vorax.Content.Menus;

/// <summary>Asks for a word letter by letter, so that a gamepad will do; a keyboard is quicker.</summary>
internal sealed class LetterPad : Component
{
    private const float Cell = 0.27f;
    private const float Line = 0.2f;

    private static readonly TextStyle Letters = new(0.2f, MenuColors.Gold) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.1f };

    private Question question = null!;
    private TextRenderer written = null!;
    private string signs = "";
    private int mostSigns;
    private string word = "";
    private bool isOpen;

    /// <summary>Stands there from before: the first sign that is written takes its place, unless one is taken away first.</summary>
    private bool isOld;

    /// <summary>What can be written, and how much of it.</summary>
    /// <param name="columns">Keys side by side.</param>
    public static LetterPad Add(GameObject screens, string questionId, string doneId, Vector2 size, string signs, int columns, int mostSigns, Action<string> accept)
    {
        var pad = new GameObject(questionId, screens).Add<LetterPad>();
        (pad.signs, pad.mostSigns) = (signs, mostSigns);
        pad.question = new Question(screens, questionId, size);
        pad.AddKeys(columns, size);
        pad.question.Answer(doneId, 0, () => pad.Accept(accept)).SetFocused(true);
        pad.question.Pane.SetVisible(false);
        return pad;
    }

    public void Open(string word)
    {
        SetWord(word, isOld: true);
        SetOpen(true);
    }

    protected override void OnFrame()
    {
        if (!isOpen)
            return;
        foreach (var stroke in World.Devices.Typed)
        {
            if (SignOf(stroke) is { } sign)
                Write(sign);
        }
    }

    // Whoever writes in another script, or has digits only with Shift, finds them where an American keyboard has them.
    private char? SignOf(KeyStroke stroke)
    {
        bool isDigit = stroke.Key is >= Control.Digit1 and <= Control.Digit0;
        bool isLatin = stroke.Written is not '\0' && char.IsAscii(stroke.Written);
        return Find(stroke.Written) ?? (isLatin && !isDigit ? null : Find(AmericanSign(stroke.Key)));
    }

    private char? Find(char sign)
    {
        int at = signs.IndexOf(sign.ToString(), StringComparison.OrdinalIgnoreCase);
        return at < 0 ? null : signs[at];
    }

    private static char AmericanSign(Control key) => key switch
    {
        >= Control.A and <= Control.Z => (char)('A' + (key - Control.A)),
        >= Control.Digit1 and <= Control.Digit9 => (char)('1' + (key - Control.Digit1)),
        >= Control.Keypad1 and <= Control.Keypad9 => (char)('1' + (key - Control.Keypad1)),
        Control.Digit0 or Control.Keypad0 => '0',
        Control.Period or Control.KeypadPeriod => '.',
        Control.Minus or Control.KeypadMinus => '-',
        Control.Semicolon => ':',
        _ => '\0',
    };

    private void AddKeys(int columns, Vector2 size)
    {
        var pane = question.Pane;
        var line = Caption.Write(pane.Object, "Written", new Vector2(0, 0.3f), Letters, new Vector2(size.X - 0.4f, 0.24f));
        pane.onVisible.Add(visible => line.IsWanted = visible);
        written = line.Words.Text;
        for (int i = 0; i < signs.Length; i++)
        {
            char sign = signs[i];
            AddKey(sign.ToString(), i, columns, () => Write(sign));
        }
        AddKey("<", signs.Length, columns, StepBack).leadsBack = true;
    }

    private UIButton AddKey(string sign, int index, int columns, Action use)
    {
        var place = new Vector2((index % columns - (columns - 1) * 0.5f) * Cell, 0.04f - index / columns * Line);
        CellButton.Add(question.Pane.Object, sign, place, new Vector2(Cell - 0.02f, Line - 0.01f), out var key);
        key.onPressed.Add(use);
        question.Pane.onVisible.Add(key.SetVisible);
        return key;
    }

    private void SetOpen(bool open)
    {
        isOpen = open;
        question.Pane.SetVisible(open);
    }

    private void Write(char sign)
    {
        string before = isOld ? "" : word;
        if (before.Length < mostSigns)
            SetWord(before + sign);
    }

    private void SetWord(string word, bool isOld = false)
    {
        this.isOld = isOld;
        written.Text = this.word = word;
        written.Color = isOld ? MenuColors.Faint : MenuColors.Gold;
    }

    // Past the first letter it leaves, but not under a finger that clears the word. Escape leaves at once.
    private void StepBack()
    {
        if (World.Actions.pressedControl is Control.Escape or Control.PadStart)
            SetOpen(false);
        else if (word.Length > 0)
            SetWord(word[..^1]);
        else if (World.Actions.pressedControl != Control.Backspace)
            SetOpen(false);
    }

    private void Accept(Action<string> accept)
    {
        SetOpen(false);
        if (word.Length > 0)
            accept(word);
    }
}
