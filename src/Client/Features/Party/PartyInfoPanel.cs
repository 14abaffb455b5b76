namespace Ostrevan.Client;

/// <summary>How large the party is, what that is worth, and what the player can do about it.</summary>
public sealed class PartyInfoPanel : VyrnBehaviour
{
    const float LineHeight = 40, IconSize = 34, ButtonHeight = 72;

    readonly Label partySize = Kit.Heading(""), experienceBonus = Bonus(), goldBonus = Bonus(), chestBonus = Bonus();
    readonly Button leaveParty, chooseBattle;

    public PartyInfoPanel(Action create, Action search, Action leave, Action choose)
    {
        CreatePartyButton = Kit.CallToAction("[CREATE_PARTY]", create);
        SearchForPartyButton = Kit.Button("[SEARCH_FOR_PARTY]", search);
        leaveParty = Kit.Button("[LEAVE_PARTY]", leave);
        chooseBattle = Kit.Button("[CHOOSE_BATTLE]", choose);
        BonusesArea = Kit.Column(4, Line("SA_MenuIcons[star_full]", "[PARTY_XP_BONUS]", experienceBonus),
            Line("SA_MenuIcons[coin]", "[PARTY_GOLD_BONUS]", goldBonus), Line("SA_MenuIcons[chest]", "[PARTY_CHEST_BONUS]", chestBonus));
        var buttons = Kit.EvenRow(SearchForPartyButton, CreatePartyButton, leaveParty, chooseBattle).Tall(ButtonHeight);
        Kit.Column(12, partySize.Object, BonusesArea, buttons).Add(this);
    }

    public Button CreatePartyButton { get; }
    public Button SearchForPartyButton { get; }
    public SceneObject BonusesArea { get; }

    public void SetData(PartyRoomInfo party, bool clientIsPartyLeader)
    {
        var count = party.PartyId == 0 ? 1 : party.MemberInfos?.Count ?? 1;
        var rules = GameVariables.Inst.Party;
        var isInParty = party.PartyId != 0;
        partySize.SetLocalizedText("[PARTY_MEMBERS_N]", count, rules.MaxPartySize);
        experienceBonus.Text = Describe(rules.BattleXPMultiplierPerPlayer);
        goldBonus.Text = Describe(rules.BattleGoldMultiplierPerPlayer);
        chestBonus.SetLocalizedText("[+N%_CHANCE]", LocalizationManager.Localize(
            Find(rules.BattleDiamondChestAdditionalChancePerPlayer), '0', decimalPlaces: 1));
        foreach (var button in new[] { CreatePartyButton, SearchForPartyButton }) button.Object.SetActive(!isInParty);
        leaveParty.Object.SetActive(isInParty);
        chooseBattle.Object.SetActive(isInParty && clientIsPartyLeader);
        // A leader who has given up is back while others still fight.
        chooseBattle.Interactable = !party.InBattle;
        chooseBattle.SetCallToAction(clientIsPartyLeader && party.BattleId <= 0);

        string Describe(float[] multipliers) => "[+PERCENT_N%]".Localize(MathF.Round((Find(multipliers) - 1) * 100));
        float Find(float[] perPlayer) => perPlayer.Length == 0 ? 0 : perPlayer.ClampedGet(count - 1);
    }

    static Label Bonus() => Kit.Text("", bold: true, alignment: Anchor.MiddleRight);

    static SceneObject Line(string icon, string name, Label amount) =>
        Kit.Row(12, Kit.Icon(icon, IconSize), Kit.Text(name).Object.Growing(), amount.Object).Tall(LineHeight);
}
