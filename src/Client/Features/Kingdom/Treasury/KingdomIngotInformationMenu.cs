namespace Ostrevan.Client;

/// <summary>Where the ingots of the treasury come from.</summary>
public sealed class KingdomIngotInformationMenu : VyrnMenu
{
    const float IconSize = 84, LineHeight = 112;

    readonly Label memberReward = Kit.Text("", bold: true), memberDescription = Kit.Note(""), bossReward = Kit.Text("", bold: true),
        bossDescription = Kit.Note("");

    [Template(AssetAddressConstants.Menu_KingdomIngotInformation)]
    static SceneObject Build()
    {
        var menu = new KingdomIngotInformationMenu();
        return Kit.Popup("[KINGDOM_INGOT_HEADER]", menu,
            Line("SA_Resources[crests]", menu.memberReward, menu.memberDescription),
            Line("SA_KingdomMenu[kingdom_boss]", menu.bossReward, menu.bossDescription));
    }

    static SceneObject Line(string icon, Label reward, Label description) =>
        Kit.Row(24, Kit.Icon(icon, IconSize).Object, Kit.Column(4, reward, description).Growing()).Tall(LineHeight);

    public override void OnPush()
    {
        var members = GameVariables.Inst.KingdomIngotMemberRewardTiers;
        var bosses = GameVariables.Inst.KingdomIngotBossRewardTiers;
        memberReward.SetLocalizedText("[KINGDOM_INGOT_REWARD_PER_MEMBER]", members.Sum(tier => tier.IngotsRewarded).Localize());
        memberDescription.SetLocalizedText("[KINGDOM_INGOT_REWARD_MEMBER_DESC]",
            Join(members.Select(tier => tier.RequiredCrests)), Join(members.Select(tier => tier.IngotsRewarded)));
        object[] range = [bosses[0].Localize(), bosses[^1].Localize()];
        bossReward.SetLocalizedText("[KINGDOM_INGOT_REWARD_PER_BOSS_DEFENCE]", range);
        bossDescription.SetLocalizedText("[KINGDOM_INGOT_REWARD_BOSS_DEFENCE_DESC]", range);
        base.OnPush();
    }

    static string Join(IEnumerable<int> amounts) => LocalizationUtility.CreateLocalizedListString(
        [.. amounts.Select(amount => amount.Localize())], "[LIST_SEPERATOR]", "[LIST_SEPERATOR_FINAL]", "[LIST_SEPERATOR_TWO]");
}
