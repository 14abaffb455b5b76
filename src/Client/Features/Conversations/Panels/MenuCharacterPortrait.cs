namespace Ostrevan.Client;

/// <summary>Names a character, in its colour, and may show its portrait.</summary>
public class MenuCharacterPortrait : VyrnBehaviour
{
    public enum CharacterType { Hero, Follower, NPC, Enemy, Count }

    public TWImage? Portrait { get; init; }
    public Image? NameBanner { get; init; }
    public Image[] Lines { get; init; } = [];
    public required Label Name { get; init; }

    public void SetCharacter(string name, string fileBase, CharacterType characterType, Sprite? characterPortrait)
    {
        if (characterPortrait != null) Portrait?.SetImage(characterPortrait);
        else Portrait?.SetImageAddress(AssetAddressUtility.ConversationPortrait(fileBase));
        SetBanner(name, fileBase, characterType);
    }

    public void SetCharacterBannerOnly(string name, string fileBase, CharacterType characterType)
    {
        Portrait?.ClearImage();
        SetBanner(name, fileBase, characterType);
    }

    public void Clear()
    {
        Portrait?.ClearImage();
        Name.Text = "";
        foreach (var line in Lines) line.Color = Color.White;
    }

    void SetBanner(string name, string fileBase, CharacterType characterType)
    {
        if (!ColorPaletteManager.TryGetColor(fileBase, out var color) && !ColorPaletteManager.TryGetColor($"{characterType}", out color))
            color = Color.White;
        if (NameBanner != null) NameBanner.Color = color;
        foreach (var line in Lines) line.Color = color;
        Name.SetLocalizedText(name);
    }
}
