namespace Ostrevan.Client;

/// <summary>A place in a trade: a relic, or the question which one.</summary>
public sealed class RelicButton : VyrnBehaviour
{
    const float Width = 152, Height = 176;

    public required TWResourceIcon Icon { get; init; }
    public required Label Name { get; init; }
    public required VyrnButton Button { get; init; }

    public static RelicButton Create(Action onPress)
    {
        var relic = new RelicButton
        {
            Icon = TWResourceIcon.Create(), Name = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter),
            Button = new VyrnButton { Clicked = onPress },
        };
        relic.Name.MinimumSize = 15;
        Kit.Pressable(
            "Relic", relic.Button, "slot", relic.Icon.Object.Within(new(0.16f, 0.36f), new(0.84f, 0.94f)),
            relic.Name.Object.Within(new(0.05f, 0.03f), new(0.95f, 0.35f))).Sized(Width, Height).Add(relic);
        return relic;
    }

    /// <param name="hash">0 while nothing is chosen.</param>
    public void SetData(int hash)
    {
        if (hash == 0) Icon.SetIconAddress("SA_MenuIcons[plus]");
        else Icon.SetBaseResourceIcon(hash);
        Name.SetLocalizedText(hash == 0 ? "[RELIC_CHOOSE]" : LocalizationCodesUtility.GetResourceName(hash));
    }

    /// <summary>For what nobody can choose.</summary>
    public void SetFixed(string iconAddress, string name)
    {
        // What one gets isn't closed for that.
        Button.Object.GetComponent<ControlLook>()!.KeepsColors = true;
        Button.Interactable = false;
        Icon.SetIconAddress(iconAddress);
        Name.SetLocalizedText(name);
    }
}
