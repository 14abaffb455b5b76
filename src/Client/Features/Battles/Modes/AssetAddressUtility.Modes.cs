using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

public static partial class AssetAddressUtility
{
    public static string BattleTileBackground(BattlesMenu.BattleModes mode, bool small) =>
        AtlasedSpriteAddress(SA_Battles, $"tab_{Lower(mode)}{Small(small)}");
    public static string BattleTileBackground(BattlesMenu.BattleModes mode, string? seasonFileBase, bool small) =>
        AtlasedSpriteAddress(SA_Battles, $"tab_{Lower(mode)}_{Lower(seasonFileBase)}{Small(small)}");
}
