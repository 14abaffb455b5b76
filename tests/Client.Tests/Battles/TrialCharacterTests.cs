namespace Ostrevan.Client.Tests.Battles;

/// <summary>Fighters that are tried without an account.</summary>
public sealed class TrialCharacterTests(ServerContentFixture fixture)
{
    static ItemData[] ItemsOf(GearType type) => [.. DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type == type).Take(2)];

    [Fact]
    public void TheLastItemOfAKindIsWornAndTheWeaponAlways()
    {
        _ = fixture.Content;
        var weapons = ItemsOf(GearType.Weapon);
        var shields = ItemsOf(GearType.Shield);
        var template = new SOCharacterTemplateData
        {
            CharacterData = new SOCharacterData { CharacterInfo = DataManager<CharacterData>.Inst!.AllData![0] },
            DefaultSpells = [.. DataManager<SpellData>.Inst!.AllData!.Take(3).Select(spell => new SOSpellData { Spell = spell })],
        };
        var character = template.Create(weapons[0], [weapons[1], .. shields, null], null);
        Assert.Equal((weapons[0].Id, shields[^1].Id), (character.Items![0]!.ItemId, character.Items[1]!.ItemId));
        Assert.Equal(template.DefaultSpells.Select(spell => spell!.Spell.Id), character.Spells!.Select(spell => spell.SpellId));
        Assert.NotNull(character.CurrentStats);
        Assert.Empty(template.Create(null, null, []).Spells!);
    }
}
