namespace Ostrevan.Client;

/// <summary>Who is in a party, and what they are about to fight.</summary>
public sealed class PartySearchResultEntry : ItemRow<FoundPartyRow>
{
    const float Height = 150, TitleHeight = 56, CrownSize = 24;

    readonly Label title = Kit.Heading(""), count = Kit.Text("", bold: true, alignment: Anchor.MiddleRight),
        battleType = Kit.Note("");
    readonly (Image Crown,
        Label Name)[] members = [.. Enumerable.Range(0, GameVariables.Inst.Party.MaxPartySize).Select(_ => CreateLine())];
    readonly GearScoreRow scores = GearScoreRow.Create();
    readonly Toggle toggle;

    public PartySearchResultEntry(ToggleGroup group)
    {
        var names = Kit.Column(2, [.. members.Select(member => Kit.Row(8, member.Crown.Object, member.Name.Object.Growing()))]);
        var content = Kit.Row(
            20, names.Growing(), Kit.Column(4, Kit.Row(10, battleType.Object.Growing(), count.Object), scores.Object).Growing());
        content.GetComponent<HorizontalGroup>()!.Padding = new Padding(0, 14, 0, 0);
        toggle = Kit.Choice(group, null, Height, content);
        toggle.ValueChanged += isOn => OnItemToggled?.Invoke(Item.Party!.PartyId, isOn);
        toggle.Rectangle!.Stretch();
        _ = new SceneObject("Row", new RectTransform()) { this, toggle.Object, Kit.Stretched(title).Object };
        Rectangle!.SizeDelta = new(0, Height);
    }

    public static float GetHeight(FoundPartyRow row) => row.Party == null ? TitleHeight : Height;

    public required Func<Member> GetMember { get; init; }
    public required Func<long, bool> IsSelected { get; init; }
    public Action<long, bool>? OnItemToggled { get; init; }

    protected override void Show(FoundPartyRow row)
    {
        toggle.Object.SetActive(row.Party != null);
        title.SetLocalizedText(row.Title);
        if (row.Party is not { } party) return;
        toggle.SetWithoutNotify(IsSelected(party.PartyId));
        count.SetLocalizedText("[N_SLASH_N]", party.Members.Count, party.MemberLimit);
        foreach (var (place, (crown, name)) in members.Index())
        {
            var member = party.Members.ElementAtOrDefault(place);
            crown.Color = member?.Leader == true ? Color.White : Color.Clear;
            name.Object.Parent!.SetActive(member != null);
            name.PlainText = member == null ? "" : NameOf(member);
        }
        ShowBattle(party);
    }

    string NameOf(FoundPartyMember member)
    {
        var name = LocalizationUtility.GetNameFromMemberInfoString(member.MemberName, GetMember());
        return $"{name} - {"[LV_N]".Localize(member.HeroLevel)}";
    }

    void ShowBattle(FoundParty party)
    {
        var (battle, level) = (
            DataManager<BattleData>.Get(party.BattleId), party.Members.Select(member => member.HeroLevel).DefaultIfEmpty().Max());
        scores.Object.SetActive(battle != null && level > 0);
        battleType.SetLocalizedText(battle == null ? "[PARTY_NO_BATTLE_YET]"
            : battle.BattleType == BattleData.Type.Dungeon ? "[DUNGEON]" : "[SKIRMISH]");
        if (battle != null && level > 0)
            scores.SetData(GetMember().GetActiveHero()?.GetGearScore() ?? 0,
                battle.GetGearScoreDataForBattle(party.Difficulty, level).GetEnemyGearScore(battle));
    }

    static (Image, Label) CreateLine()
    {
        var name = Kit.Text("");
        name.Wraps = false;
        return (Kit.Icon("SA_MenuIcons[star]", CrownSize), name);
    }
}
