namespace Ostrevan.Client;

/// <summary>Somebody behind a counter, in a place of their own. What else is on the screen is up to its layout.</summary>
/// <param name="place">Has no picture yet, as the speaker.</param>
sealed class CounterStage(TWImage place, TWImage speaker)
{
    public const float FigureShape = 4 / 3f;

    /// <summary>So much of a figure is behind the counter.</summary>
    public const float Foot = 20;

    readonly SceneObject figure = new("Speaker", new RectTransform()), counter = Kit.Counter();

    /// <param name="parts">The nearest last.</param>
    public SceneObject Build(VyrnMenu menu, WindowLayout layout, params SceneObject[] parts)
    {
        if (menu.SystemBarMode == SystemBarModeType.Ignore) menu.SystemBarMode = SystemBarModeType.Full;
        (place.Image, speaker.Image) = (new Image { RaycastTarget = true }, new Image { KeepsAspect = true, RaycastTarget = false });
        figure.Add(speaker.Image);
        var screen = Kit.Menu(menu, [MetroTile.Covering(place.Image), figure, counter, .. parts]);
        foreach (var part in new Component[] { layout, place, speaker }) screen.Add(part);
        return screen;
    }

    /// <summary>For who always speaks in the same place.</summary>
    /// <param name="chapter">Whose place it is.</param>
    /// <param name="character">Its <see cref="CharacterData.FileBase"/>.</param>
    public void Show(int chapter, string character)
    {
        place.SetImageAddress(AssetAddressUtility.DungeonBackground(chapter));
        speaker.SetImageAddress(AssetAddressUtility.ConversationPortrait(character));
    }

    /// <param name="left">Of the figure.</param>
    /// <param name="table">Where the counter begins, from above.</param>
    public void Arrange(float left, float table, float height)
    {
        figure.At(left, table + Foot - height, height * FigureShape, height);
        counter.LayTable(table);
    }
}
