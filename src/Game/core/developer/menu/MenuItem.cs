namespace Vorax;

/// <summary>One line of the <see cref="DebugMenu"/>.</summary>
public class MenuItem
{
    private static readonly Color Chosen = new(0, 1, 0);

    /// <summary>What every line is a copy of.</summary>
    public static Template? s_menuItemPrefab;

    public MenuItem(string name)
    {
        Name = name;
        textMesh = (s_menuItemPrefab ?? throw new InvalidOperationException("The menu has no label to copy.")).Create().Get<TextRenderer>()!;
        text = name;
    }

    public string Name { get; }

    public TextRenderer textMesh { get; }

    public bool selected
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            textMesh.Color = value ? Chosen : Color.White;
        }
    }

    public string text
    {
        get => textMesh.Text;
        set => textMesh.Text = value;
    }

    /// <summary>Does what the line is for.</summary>
    public virtual void Trigger() { }
}
