namespace Vorax.Content.Menus;

/// <summary>Looks after all texts of the menus at once.</summary>
public static class MenuTexts
{
    /// <summary>Names of the texts on show that do not fit their place.</summary>
    public static List<string> FindOverflowing(World world)
    {
        var texts = new List<MenuText>();
        world.FindAll(texts);
        return [.. texts.Where(static text => text.Overflows).Select(static text => $"{text.Object.Name}: {text.Text.Text}")];
    }
}
