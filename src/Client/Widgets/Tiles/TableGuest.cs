namespace Ostrevan.Client;

/// <summary>Somebody who sits at a table, and the card that stands before them.</summary>
public sealed class TableGuest
{
    const float Expected = 0.4f;

    /// <summary>So much of somebody is seen above their card.</summary>
    const float BodyHeight = 300;

    readonly TWImage figure = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly CanvasGroup presence = new();
    readonly SceneObject mark = Kit.Stretched(Kit.Ornament("tile_frame")).Object;

    /// <param name="onPressed">None for a card that only tells.</param>
    public TableGuest(Action? onPressed = null)
    {
        Figure = new SceneObject("Guest", new RectTransform()) { figure, presence, Kit.Stretched(figure.Image!) };
        foreach (var label in new[] { Name, About }) (label.Wraps, label.Shrinks) = (false, true);
        Name.MinimumSize = 12;
        var lines = Kit.Column(0, Name, About);
        ((RectTransform)lines.Transform).Stretch(10, 8, 10, 10);
        if (onPressed == null) Card = new SceneObject("PlaceCard", new RectTransform()) { Kit.Ornament("tag"), lines, mark };
        else
        {
            var button = Kit.NewButton();
            button.Clicked = onPressed;
            Card = Kit.Pressable("PlaceCard", button, "tag", lines, mark);
            Card.TakePresses(above: BodyHeight);
        }
    }

    public SceneObject Figure { get; }
    public SceneObject Card { get; }
    public Label Name { get; } = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter);
    public Label About { get; } = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter);

    /// <param name="skinId">What they wear; −1 where nobody knows.</param>
    /// <param name="isMarked">For the player's own chair.</param>
    /// <param name="isExpected">The chair is free, and this is who could sit there.</param>
    public void Show(int characterId, int skinId, bool isMarked, bool isExpected = false)
    {
        SetActive(true);
        mark.SetActive(isMarked);
        presence.Alpha = isExpected ? Expected : 1;
        figure.SetImageAddress(AssetAddressUtility.ConversationPortrait(DataManager<CharacterData>.Get(characterId)?.FileBase, skinId));
    }

    /// <summary>Leaves the chair empty.</summary>
    public void Hide() => SetActive(false);

    void SetActive(bool isThere)
    {
        Figure.SetActive(isThere);
        Card.SetActive(isThere);
    }
}
