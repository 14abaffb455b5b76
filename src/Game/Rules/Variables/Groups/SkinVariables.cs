namespace Ostrevan;

public sealed partial class GameVariables
{
    public class SkinVariables
    {
        public static int GetSkinRarityIndex(string skinResourceType, int skinId) =>
            throw new NotImplementedException();
    }
}
