using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class LoadoutTileTests(ServerContentFixture fixture)
{
    const int Spell = 200000;
    const long FirstId = 88_000;

    /// <summary>As they are in a narrow window, in a language of long words.</summary>
    [Fact]
    public void NumbersBesideLongWordsStayInOneLine()
    {
        using var bench = new PanelBench(fixture.Content);
        var tile = ActiveHeroCollectableMetroTileButton.Create("SA_MenuIcons[book]", "[SPELLS]", () => { });
        bench.Place(tile.Object.Sized(358, HubTile.WideHeight));
        tile.SetSpellData(bench.Member);
        tile.SetMessageDisplay(ActiveHeroCollectableMetroTileButton.MessageType.Upgrade);
        tile.CalloutText!.Text = "Kann besser werden";
        bench.Frames(3);
        Assert.Equal(tile.EquippedText!.Measure(null).Y, MathF.Ceiling(tile.EquippedText.TextSize.Y));
        Assert.True(tile.CalloutText.TextSize.Y < tile.EquippedText.TextSize.Y, "Only the words give way.");
    }

    /// <summary>The list of spells marks no copy either.</summary>
    [Theory]
    [InlineData(Spell, ActiveHeroCollectableMetroTileButton.MessageType.None)]
    [InlineData(Spell + 7, ActiveHeroCollectableMetroTileButton.MessageType.Equip)]
    public void AFreeSlotIsToldWhenThereIsAnotherSpellForIt(int spare, ActiveHeroCollectableMetroTileButton.MessageType expected)
    {
        using var bench = new PanelBench(fixture.Content);
        var member = bench.Member;
        Change([.. member.NormalSpells.Select(spell => new ChangeObjectRemove("Spell", spell.ResourceId))]);
        Change([.. new[] { Spell, spare }.Index().Select(spell => new ChangeObjectAdd("Spell",
            [new ChangeIntSet("SpellId", spell.Item), new ChangeIntSet("Level", 1)]) { ResourceId = FirstId + spell.Index })]);
        Change([.. Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot)
            .Select(slot => bench.Hero.GetEquipSpellToActiveLoadoutChange(slot == 0 ? FirstId : 0, slot))]);
        var tile = ActiveHeroCollectableMetroTileButton.Create("SA_MenuIcons[book]", "[SPELLS]", () => { });
        bench.Place(tile.Object);
        tile.SetSpellData(member);
        Assert.Equal(expected, tile.ActiveMessageType);

        void Change(ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(0, changes));
    }
}
