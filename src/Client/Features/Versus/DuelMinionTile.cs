namespace Ostrevan.Client;

/// <summary>One of the two minions that a hero takes along to a duel: what it can do, and how much stronger it makes the hero.</summary>
public sealed class DuelMinionTile : VyrnBehaviour
{
    const float Height = 96, IconSize = 76, SpellSize = 62;

    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label title = Kit.Text("", bold: true), bonus = Kit.Note("");
    readonly TWResourceIcon spell = TWResourceIcon.Create();

    /// <param name="onPressed">None for the minions of others.</param>
    public static DuelMinionTile Create(Action? onPressed = null)
    {
        var tile = new DuelMinionTile();
        tile.title.Wraps = false;
        tile.title.Shrinks = true;
        tile.bonus.Wraps = false;
        tile.bonus.Shrinks = true;
        var line = Kit.Row(12,
            new SceneObject("Icon", new RectTransform()) { tile.icon, Kit.Stretched(tile.icon.Image!) }.Sized(IconSize, IconSize),
            Kit.Column(0, tile.title, tile.bonus).Growing(), tile.spell.Object.Sized(SpellSize, SpellSize));
        ((RectTransform)line.Transform).Stretch(10, 6, 12, 6);
        var body = onPressed == null ? new SceneObject("Minion", new RectTransform()) { Kit.Ornament("row"), line }
            : Kit.Pressable("Minion", new VyrnButton { Clicked = onPressed }, "row", line);
        body.Tall(Height).Add(tile);
        return tile;
    }

    public void SetData(MinionDataProgress minion) => Show(
        minion.MinionId, TextUtility.GetLevelSync(minion), minion.CurrentRarity,
        TextUtility.ColorTextIfLevelSync(minion.PvPStatBonus.Localize(1), minion));

    public void SetData(OpponentMinionData minion) => Show(
        minion.MinionId, minion.Level.Localize(), minion.Rarity, GameVariables.Inst.PvP.GetMinionBonus(minion.Level).Localize(1));

    public void SetEmpty(string text)
    {
        icon.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_PvPMenu, "empty_minion"));
        title.SetLocalizedText(text);
        bonus.Text = "";
        spell.Object.SetActive(false);
    }

    void Show(int minionId, string level, int rarity, string percentage)
    {
        var minion = DataManager<MinionData>.Get(minionId)!;
        icon.SetImageAddress(minion.IconAddress());
        title.Text = $"{minion.Name.Localize()} · {"[LV_N]".Localize(level)}";
        bonus.SetLocalizedText("[DUEL_MINION_BONUS]", percentage);
        spell.Object.SetActive(true);
        spell.SetCollectableIcon(minion.SpellId, rarity, (int)minion.Element);
    }
}
