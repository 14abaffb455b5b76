namespace Ostrevan.Client;

/// <summary>A party on the list: who leads it, how many are there, and what they are about to fight.</summary>
public sealed class PartySearchResultEntry : ItemRow<FoundPartyRow>
{
    const float Height = 116, TitleHeight = 52, PortraitSize = 84;

    readonly Label title = Kit.Note("", Palette.Brass), leader = Kit.Text("", bold: true), battle = Kit.Note(""),
        count = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Toggle toggle;

    public PartySearchResultEntry(ToggleGroup group)
    {
        foreach (var label in new[] { leader, battle }) (label.Wraps, label.Shrinks) = (false, true);
        var texts = Kit.Column(2, leader, battle).Growing();
        // A long text takes smaller letters, and leaves the number its line.
        texts.GetComponent<LayoutElement>()!.PreferredWidth = 0;
        var content = Kit.Row(16,
            new SceneObject("Leader", new RectTransform()) { portrait, Kit.Stretched(portrait.Image!) }.Sized(PortraitSize, PortraitSize),
            texts, count);
        content.GetComponent<HorizontalGroup>()!.Padding = new Padding(0, 14, 0, 0);
        toggle = Kit.Choice(group, () => Chosen?.Invoke(Item), Height, content);
        toggle.Rectangle!.Stretch();
        _ = new SceneObject("Row", new RectTransform()) { this, toggle.Object, Kit.Stretched(title, 8).Object };
        Rectangle!.SizeDelta = new(0, Height);
    }

    public static float GetHeight(FoundPartyRow row) => row.Party == null ? TitleHeight : Height;

    public required Func<Member> GetMember { get; init; }
    public required Func<long, bool> IsSelected { get; init; }
    public Action<FoundPartyRow>? Chosen { get; init; }

    protected override void Show(FoundPartyRow row)
    {
        toggle.Object.SetActive(row.Party != null);
        title.SetLocalizedText(row.Party == null ? row.Kind : "");
        if (row.Party is not { } party) return;
        toggle.SetWithoutNotify(IsSelected(party.PartyId));
        count.SetLocalizedText("[N_SLASH_N]", party.Members.Count, party.MemberLimit);
        var first = party.GetLeader() ?? party.Members.FirstOrDefault();
        leader.PlainText = first == null ? "" : LocalizationUtility.GetNameFromMemberInfoString(first.MemberName, GetMember());
        portrait.SetImageAddress(AssetAddressUtility.HeroPortrait(DataManager<CharacterData>.Get(first?.HeroCharacterId ?? -1)?.FileBase));
        battle.SetLocalizedText(PartyTexts.DescribeBattle(party.BattleId));
    }
}
