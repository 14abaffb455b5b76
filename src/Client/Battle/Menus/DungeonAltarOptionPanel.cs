using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One power of an altar, and what it gives now.</summary>
public sealed class DungeonAltarOptionPanel : VyrnBehaviour
{
    const float PictureSize = 84;

    /// <summary>Small letters need more light than a picture, most of all on the panel that is pointed at.</summary>
    const float Lightened = 0.4f;

    readonly Label header = Kit.Text("", FontSizes.Heading, bold: true), description = Kit.Text("", FontSizes.Note);
    readonly TWImage backgroundImage = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    Action<DungeonAltarType>? optionChoosenCallback;

    public DungeonAltarType OptionType { get; private set; }

    public static DungeonAltarOptionPanel Create()
    {
        var panel = new DungeonAltarOptionPanel();
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = panel.OnOptionChoosen;
        var picture = new SceneObject("Picture", new RectTransform())
        {
            panel.backgroundImage, Kit.Ornament("ring_quiet"), Kit.Stretched(panel.backgroundImage.Image!, PictureSize * 0.16f),
        }.Sized(PictureSize, PictureSize);
        var texts = Kit.Column(0, panel.header, panel.description);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch())
        {
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(24, 20), Spacing = 22, ChildAlignment = Anchor.MiddleLeft },
            picture, texts.Growing(),
        };
        Kit.Pressable("Altar", button, "panel", content).Sized(450, 132).Add(panel);
        return panel;
    }

    /// <param name="onImageLoaded">Called once, when its picture is there.</param>
    public void SetOption(DungeonAltarType type, int amount, Action<DungeonAltarType> onChoosen, Action<TWImage> onImageLoaded)
    {
        OptionType = type;
        optionChoosenCallback = onChoosen;
        header.SetLocalizedText(LocalizationCodesUtility.GetDungeonAltarHeader(type));
        description.SetLocalizedText(LocalizationCodesUtility.GetDungeonAltarDescription(type), amount.Localize());
        description.Color = Color.Lerp(ColorPaletteManager.GetColor($"Altar_{type}"), Color.White, Lightened);
        backgroundImage.SetImageAddress(AssetAddressUtility.DungeonAltarImage(type), onImageLoaded);
    }

    void OnOptionChoosen() => optionChoosenCallback?.Invoke(OptionType);
}
