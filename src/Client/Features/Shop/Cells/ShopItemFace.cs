namespace Ostrevan.Client;

/// <summary>What a tile shows of a product, and what the player is asked when he presses it.</summary>
sealed record ShopItemFace(ShopItemUILayout.Config Config, PurchaseConfirmationBaseMenu.InitData? Confirmation);
