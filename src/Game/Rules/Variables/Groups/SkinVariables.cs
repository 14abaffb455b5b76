namespace Ostrevan;

public sealed partial class GameVariables
{
    public class SkinVariables
    {
        public static int GetSkinRarityIndex(string skinResourceType, int skinId)
        {
            var fileBase = skinResourceType.Replace("SkinsOwned_", "");
            var character = CharacterDataManager.GetByFileBase(fileBase)
                ?? throw new KeyNotFoundException("Could not get CharacterData from " + fileBase);
            return character.TryGetSkinData(skinId, out var skin)
                ? skin.RarityIndex
                : throw new KeyNotFoundException(
                    $"Could not get Skin Data for id {skinId} on character {fileBase}");
        }
    }
}
