namespace Ostrevan.Client;

/// <summary>Somebody who sits at the kingdom's table, and the card that stands before them.</summary>
public sealed class KingdomGuest
{
    const string Own = "[KINGDOM_YOU]";

    readonly TWImage figure;
    readonly Label name = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
        crests = Kit.Note("", Palette.QuietInk);
    readonly SceneObject mark = Kit.Stretched(Kit.Ornament("tile_frame")).Object;
    KingdomMemberInfo? member;

    public KingdomGuest(Action<KingdomMemberInfo> onPressed)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        figure = new TWImage { Image = picture };
        Figure = new SceneObject("Guest", new RectTransform()) { figure, Kit.Stretched(picture) };
        (name.Wraps, crests.Wraps, crests.Alignment) = (false, false, Anchor.MiddleCenter);
        var lines = Kit.Column(0, name, crests);
        ((RectTransform)lines.Transform).Stretch(10, 8, 10, 10);
        var button = Kit.NewButton();
        button.Clicked = () => onPressed(member!);
        Card = Kit.Pressable("PlaceCard", button, "tag", lines, mark);
    }

    public SceneObject Figure { get; }
    public SceneObject Card { get; }

    /// <param name="guest">None leaves the chair empty.</param>
    public void Show(KingdomMemberInfo? guest, Member viewer)
    {
        member = guest;
        Figure.SetActive(guest != null);
        Card.SetActive(guest != null);
        if (guest == null) return;
        var isOwn = guest.MemberId == viewer.MemberId;
        mark.SetActive(isOwn);
        if (isOwn) name.SetLocalizedText(Own);
        else name.PlainText = LocalizationUtility.GetName(guest, viewer);
        crests.SetLocalizedText("[KINGDOM_N_CRESTS]", guest.CrestsWeekly.Localize());
        figure.SetImageAddress(AssetAddressUtility.ConversationPortrait(DataManager<CharacterData>.Get(guest.HeroCharacterId)?.FileBase));
    }
}
