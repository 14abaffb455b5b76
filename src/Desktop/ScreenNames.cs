namespace Ostrevan.Desktop;

/// <summary>Screens by their last words, so that "Mail" opens PF_Menu_Mail.</summary>
static class ScreenNames
{
    /// <exception cref="FormatException">There is no such screen, or more than one; the message tells which there are.</exception>
    public static string Find(string name, IEnumerable<string> screens)
    {
        var known = screens.ToArray();
        if (known.Contains(name)) return name;
        var ending = Array.FindAll(known, screen => screen.EndsWith(name, StringComparison.OrdinalIgnoreCase));
        var whole = Array.FindAll(ending, screen => screen[..^name.Length] is [] or [.., '_' or '/']);
        return (whole.Length > 0 ? whole : ending) switch
        {
            [var only] => only,
            [] => throw new FormatException($"There is no screen '{name}'. There are: {string.Join(", ", known)}."),
            var several => throw new FormatException($"Several screens end with '{name}': {string.Join(", ", several)}."),
        };
    }
}
