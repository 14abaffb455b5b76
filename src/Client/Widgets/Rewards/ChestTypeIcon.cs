namespace Ostrevan.Client;

/// <summary>Tells where a chest comes from, if that makes a difference.</summary>
public sealed class ChestTypeIcon : VyrnBehaviour
{
    public required SceneObject VisibleGroup { get; init; }
    public required TWImage Icon { get; init; }
    public Label? TypeText { get; init; }

    /// <param name="isTold">Also in words.</param>
    public static ChestTypeIcon Create(float size, bool isTold = false, Color? ink = null)
    {
        var picture = Kit.Icon("SA_MenuIcons[battle]", size);
        var type = new ChestTypeIcon
        {
            VisibleGroup = Kit.Row(8, picture), Icon = new TWImage { Image = picture }, TypeText = isTold ? Kit.Note("", ink) : null,
        };
        if (type.TypeText is { } text) type.VisibleGroup.Add(text.Object);
        _ = new SceneObject("ChestType",
            new RectTransform()) { type, type.Icon, new HorizontalGroup { FillsAcross = false }, type.VisibleGroup };
        type.Hide();
        return type;
    }

    public void SetIcon(ChestResource chest) => SetIcon(chest.ChestType, chest.DungeonChapterId, chest.RecipeName);

    public void SetIcon(int chestType, int dungeonChapterId, string recipeId)
    {
        var address = AssetAddressUtility.GetChestTypeIcon(chestType, dungeonChapterId);
        if (string.IsNullOrEmpty(address) && recipeId != "") address = AssetAddressUtility.GetChestTypeIcon(chestType, recipeId);
        Show(!string.IsNullOrEmpty(address));
        if (!VisibleGroup.ActiveSelf) return;
        Icon.SetImageAddress(address);
        TypeText?.SetLocalizedText(LocalizationCodesUtility.GetChestTypeTextTag(chestType, dungeonChapterId));
    }

    public void Hide() => Show(false);

    /// <summary>What is hidden takes no room, or what stands beside it would not be in the middle.</summary>
    void Show(bool isShown)
    {
        VisibleGroup.SetActive(isShown);
        Object.SetActive(isShown);
    }
}
