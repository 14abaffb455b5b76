namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A line of every kind that a character's sheet may have.</summary>
static class StatLinesPage
{
    public static SceneObject Build()
    {
        var gear = Kit.Column(6);
        var effects = Kit.Column(6);
        var page = Kit.Halves(
            Kit.Panel(Kit.Heading("Spells"), Kit.Divider(), Line(Spell(4, "Four spells of the kind")), Line(Spell(12, "")), Kit.Spacer()),
            Kit.Panel(Kit.Heading("Gear sets"), Kit.Divider(), effects, Kit.Spacer()),
            Kit.Panel(Kit.Heading("Gear"), Kit.Divider(), gear, Kit.Spacer()));
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                foreach (var (rarity, element) in new[] { (1, -1), (4, -1), (3, 2) })
                    CharacterSimpleGearSetEffectDisplay.Template.Instantiate(effects.Transform).SetData(new(
                        "Gatekeeper", LocalizationUtility.GetGearSetEffectDescription("Guard2", rarity),
                        AssetAddressUtility.GearSetIcon("Guard"), rarity, element));
                foreach (var type in Enum.GetValues<GearType>().Where(type => type < GearType.Count).Distinct())
                    if (DataManager<ItemData>.Inst?.AllData?.FirstOrDefault(item => item.Type == type) is { } item)
                        CharacterSimpleStatDisplay.Stat.Instantiate(gear.Transform)
                            .SetData(new ItemDataProgress(item.Id, 12, ElementType.Fire, RarityType.Epic, false, null));
            },
        });
        return page;
    }

    static CharacterSpellDisplayData Spell(int mana, string set) => new("Frost Lance", "Deals 369 ice damage.",
        AssetAddressUtility.SpellIcon(SpellData.BASE_SPELL_ID), new ProgressMaxValue { Current = mana, MaxValues = [12] })
    {
        ManaSource = ManaSourceType.Blue, SpellSetText = set,
    };

    static SceneObject Line(CharacterSpellDisplayData data)
    {
        var row = CharacterSimpleSpellDisplay.Template.Build().GetComponent<CharacterSimpleSpellDisplay>()!;
        row.Object.Add(new WhenStarted { Act = () => row.SetData(data) });
        return row.Object.Tall(140 + (data.SpellSetText == "" ? 0 : CharacterSimpleSpellDisplay.SpellGroupHeight));
    }
}
