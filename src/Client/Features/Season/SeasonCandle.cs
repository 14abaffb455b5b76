using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A chapter of a season: burnt down, burning, or not lit yet.</summary>
public sealed class SeasonCandle : VyrnBehaviour
{
    const float PictureWidth = 225, PictureHeight = 360, TagHeight = 118;

    readonly CanvasGroup press = new();
    SceneObject[] pictures = [];

    public required Label Title { get; init; }
    public required Label State { get; init; }
    public required SceneObject Check { get; init; }
    public required SceneObject Hourglass { get; init; }

    /// <summary>The tag of the chapter that is told now.</summary>
    public required SceneObject LitTag { get; init; }

    public enum Light { Done, Lit, New }

    /// <param name="onPress">Tells more of the chapter that is told now. The others are only read.</param>
    public static SeasonCandle Create(Action onPress)
    {
        var title = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var state = Kit.Note("");
        var candle = new SeasonCandle
        {
            Title = title, State = state, Check = Kit.Icon("SA_CommonComponents[check]", 28).Object,
            Hourglass = Kit.Icon("SA_MenuIcons[hourglass]", 26).Object,
            LitTag = Kit.Stretched(Kit.Ornament("tag")).Object,
        };
        state.Wraps = false;
        var lines = Kit.Column(2, title.Object.Growing(), Kit.Row(8, candle.Check, candle.Hourglass, state.Object));
        ((RectTransform)lines.Transform).Stretch(14, 12, 14, 12);
        var button = Kit.NewButton();
        button.Clicked = onPress;
        var tag = Kit.Pressable("Chapter", button, "button", candle.LitTag, lines);
        tag.Add(candle.press);
        ((RectTransform)tag.Transform).Stretch(0, 0, 0, PictureHeight + 12);
        candle.pictures = [.. new[] { "candle_done", "candle_lit", "candle_new" }.Select(name => Stand(Kit.Thing(name)))];
        _ = new SceneObject("Candle", new RectTransform()) { candle, candle.pictures, tag };
        return candle;
    }

    public static float Height => PictureHeight + 12 + TagHeight;

    static SceneObject Stand(SceneObject picture)
    {
        picture.Placed(new Vector2(0.5f, 1));
        ((RectTransform)picture.Transform).SizeDelta = new Vector2(PictureWidth, PictureHeight);
        return picture;
    }

    /// <param name="hasDate">What is not lit yet may also wait for the chapter before.</param>
    public void Show(Light light, string name, bool hasDate)
    {
        Title.SetLocalizedText(name);
        foreach (var (index, picture) in pictures.Index()) picture.SetActive(index == (int)light);
        LitTag.SetActive(light == Light.Lit);
        press.Interactable = light == Light.Lit;
        Check.SetActive(light == Light.Done);
        Hourglass.SetActive(hasDate);
        (Title.Color, State.Color) = light == Light.Lit ? (Palette.Ink, Palette.QuietInk) : (Palette.Cream, Palette.Quiet);
    }
}
