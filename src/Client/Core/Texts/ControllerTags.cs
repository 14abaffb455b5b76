namespace Ostrevan.Client;

/// <summary>Tags such as &lt;A&gt; in texts stand for gamepad buttons. They become pictures of the buttons of the player's own
/// pad.</summary>
static class ControllerTags
{
    /// <summary>One button as the tags of each family name it, and the end of its picture's name.</summary>
    sealed record Button(string Generic, string PlayStation, string Switch, string GenericIcon, string PlayStationIcon, string SwitchIcon);

    static readonly Button[] buttons =
    [
        new("A", "X", "A", "a", "x", "b"),
        new("B", "CIRCLE", "B", "b", "circle", "a"),
        new("X", "SQUARE", "X", "x", "square", "x"),
        new("Y", "TRIANGLE", "Y", "y", "triangle", "y"),
        Same("L1"), Same("R1"), Same("L2"), Same("R2"), Same("LS", "lstick"), Same("RS", "rstick"),
        Same("DPAD"), Same("DPAD_LEFT"), Same("DPAD_RIGHT"), Same("DPAD_UP"), Same("DPAD_DOWN"), Same("SHARE"),
        new("START", "START", "START", "menu", "options", "plus"),
        new("SELECT", "SELECT", "SELECT", "view", "touchpad", "minus"),
    ];

    static readonly Dictionary<string, string> pictures = buttons
        .SelectMany(button => new[]
        {
            ($"<PS4_{button.PlayStation}>", Picture("PS4", button.PlayStationIcon)),
            ($"<PS5_{button.PlayStation}>", Picture("PS5", button.PlayStationIcon)),
            ($"<{button.Generic}>", Picture("XB1", button.GenericIcon)),
            ($"<SWITCH_{button.Switch}>", Picture("Switch", button.SwitchIcon)),
        })
        .ToDictionary();

    static readonly Dictionary<string, string> toPS4 = buttons.ToDictionary(b => $"<{b.Generic}>", b => $"<PS4_{b.PlayStation}>");
    static readonly Dictionary<string, string> toPS5 = buttons.ToDictionary(b => $"<{b.Generic}>", b => $"<PS5_{b.PlayStation}>");
    static readonly Dictionary<string, string> toSwitch = buttons.ToDictionary(b => $"<{b.Generic}>", b => $"<SWITCH_{Crossed(b.Switch)}>");
    static readonly Dictionary<string, string> toGeneric = buttons
        .SelectMany(b => new[]
        {
            ($"<PS4_{b.PlayStation}>", $"<{b.Generic}>"),
            ($"<PS5_{b.PlayStation}>", $"<{b.Generic}>"),
            ($"<SWITCH_{b.Switch}>", $"<{Crossed(b.Generic)}>"),
        })
        .ToDictionary();
    static readonly Dictionary<string, string> toNothing = pictures.Keys.ToDictionary(tag => tag, _ => "");

    public static string Show(string text, PlatformType pad) => Replace(Replace(text, pad switch
    {
        PlatformType.PS4 => toPS4,
        PlatformType.PS5 => toPS5,
        PlatformType.Switch => toSwitch,
        PlatformType.XboxOne or PlatformType.XboxSeries => toGeneric,
        _ => toNothing,
    }), pictures);

    /// <summary>The maker of a gamepad, by its number; else as far as its name tells.</summary>
    public static PlatformType GetFamily(Gamepad gamepad) => gamepad.Model.Split(':') switch
    {
        ["054c", "0ce6" or "0df2"] => PlatformType.PS5,
        ["054c", _] => PlatformType.PS4,
        ["057e" or "2dc8", _] => PlatformType.Switch,
        _ => GetFamily(gamepad.Name),
    };

    static PlatformType GetFamily(string name)
    {
        // Only one maker says no more than that.
        if (name == "Wireless Controller") return PlatformType.PS4;
        if (ContainsAny(name, "PlayStation 5", "DualSense", "PS5")) return PlatformType.PS5;
        if (ContainsAny(name, "Sony", "PlayStation", "DualShock", "PS4", "PS3", "PS2", "PS1")) return PlatformType.PS4;
        return ContainsAny(name, "Nintendo", "Switch", "Wii", "GameCube", "8Bitdo") ? PlatformType.Switch : PlatformType.XboxOne;
    }

    static bool ContainsAny(string name, params string[] words) =>
        Array.Exists(words, word => name.Contains(word, StringComparison.OrdinalIgnoreCase));

    static Button Same(string tag, string? icon = null)
    {
        icon ??= tag.ToLowerInvariant();
        return new Button(tag, tag, tag, icon, icon, icon);
    }

    /// <summary>On the pads of one maker X and Y have changed places.</summary>
    static string Crossed(string button) => button switch { "X" => "Y", "Y" => "X", _ => button };

    static string Picture(string family, string icon) =>
        $"<sprite=\"Controller{family}IconsEmojiData\" name=\"{family.ToLowerInvariant()}_{icon}\">";

    static string Replace(string text, Dictionary<string, string> replacements)
    {
        foreach (var (tag, replacement) in replacements) text = text.Replace(tag, replacement);
        return text;
    }
}
