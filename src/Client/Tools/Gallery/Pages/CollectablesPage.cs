namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Gear, spells and minions as the inventory shows them, of every rarity, and places that are empty.</summary>
static class CollectablesPage
{
    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(Kit.Heading("Small"), Kit.Divider(), Rows(VaultRowCellView.CompactAddress, 4), Kit.Spacer()),
        Kit.Panel(Kit.Heading("With words"), Kit.Divider(), Rows(VaultRowCellView.DetailedAddress, 5), Kit.Spacer()));

    static SceneObject Rows(string address, int count)
    {
        var shown = Samples().ToList();
        return Kit.Column(8, [.. Enumerable.Range(0, count).Select(index =>
        {
            var row = Engine.Current.Assets.Hold<Template>(address)!.Build().GetComponent<VaultRowCellView>()!;
            row.DataIndex = index;
            foreach (var cell in row.Cells)
            {
                cell.QueryIsSelected = asked => asked.DataIndex == 3;
                cell.QueryFlags = asked => asked.DataIndex is var i and < 6 ? 4 << i : 0;
            }
            row.Object.Sized(height: ((RectTransform)row.Transform).SizeDelta.Y);
            row.Object.Add(
                new WhenStarted { Act = () => row.SetData(i => shown.ElementAtOrDefault(i), () => null, CollectableVaultMode.Equip) });
            return row.Object;
        })]);
    }

    static IEnumerable<ICollectable> Samples()
    {
        var items = DataManager<ItemData>.Inst?.AllData ?? [];
        for (var i = 0; i < 12; i++)
            yield return new ItemDataProgress(items[i * 5 % items.Length].Id, 3 + i * 4,
                i % 6 < 2 ? ElementType.None : (ElementType)(i % 5), (RarityType)(i % 6), false, null) { Id = i + 1 };
        for (var i = 0; i < 5; i++)
            yield return new SpellDataProgress
            {
                Id = i + 50, SpellId = SpellData.BASE_SPELL_ID + i, Level = 7, ActualLevel = 7, CurrentRarity = i,
            };
    }
}
