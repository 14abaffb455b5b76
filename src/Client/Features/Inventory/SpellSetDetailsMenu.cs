using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>The tiers of a spell set, and which of them the hero's spells reach.</summary>
public class SpellSetDetailsMenu : VyrnMenu
{
    const int MostSpells = 4;

    public required Label TitleLabel { get; init; }
    public required IReadOnlyList<SpellSetDetailsItem> SpellSetDetailsItems { get; init; }

    [Template(AssetAddressConstants.Menu_SpellSetDetails)]
    static SceneObject Build()
    {
        var menu = new SpellSetDetailsMenu
        {
            TitleLabel = Kit.Heading(""),
            SpellSetDetailsItems = [.. Enumerable.Range(2, MostSpells - 1).Select(SpellSetDetailsItem.Create)],
        };
        return Kit.Popup(menu.TitleLabel, menu, [.. menu.SpellSetDetailsItems.Select(item => item.Object)]);
    }

    [Sample]
    static MenuData Sample() => new InitData((int)ElementType.Fire);

    public override void LoadData(MenuData? menuData)
    {
        var element = menuData!.As<InitData>().ElementIndex;
        var member = NetMember!;
        var spells = Array.ConvertAll(member.GetActiveHero()!.ActiveLoadout!.GetSpellLoadout(false), id => FindSpell(member, id));
        var bonuses = GearSetBonusData.GetSpellSetBonuses([.. spells], element);
        var reached = bonuses.Where(bonus => bonus.ElementIndex == element).Select(bonus => bonus.GearSetBonusCount)
            .DefaultIfEmpty(0).Max();
        TitleLabel.SetLocalizedText(GetGearSetName(GameVariables.Inst.SpellSetEffectName, header: true),
            element == -1 ? "" : ((ElementType)element).Localize());
        var requirements = GameVariables.Inst.SpellSetEffectPieceRequirements;
        for (var tier = 0; tier < SpellSetDetailsItems.Count; tier++)
        {
            var required = requirements.ElementAtOrDefault(tier);
            if (required == reached) SpellSetDetailsItems[tier].SetActiveData(member, spells, reached, element);
            else SpellSetDetailsItems[tier].SetInactiveData(required, element);
        }
        base.LoadData(menuData);
    }

    static SpellResource? FindSpell(Member member, long id) => id == 0 ? null : member.GetSpell(id) ?? throw new InvalidOperationException(
        $"Member [{member.MemberId}] does not own this spell [RID: {id}] anymore, but it's equipped?!");

    public sealed class InitData(int elementIndex) : MenuData
    {
        public int ElementIndex { get; } = elementIndex;
    }
}
