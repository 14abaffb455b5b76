namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>What stands in for players' own texts where they must not be shown.</summary>
    public class UserGeneratedContentVariables
    {
        public string SafeKingdomName { get; private set; } = "[KINGDOM_N]";
        public string SafeKingdomRecruitmentMessage { get; private set; } = "";
        public string SafeKingdomLoginMessage { get; private set; } = "";
        public string SafeHeroName { get; private set; } = "[PLAYER_N]";

        public Dictionary<PlatformType, bool> UsePlatformIdForMemberName { get; private set; } =
            new() { [PlatformType.PS4] = true, [PlatformType.PS5] = true };

        public bool PlatformUsesPlatformNameAsMemberName(PlatformType platform) =>
            UsePlatformIdForMemberName.GetValueOrDefault(platform);
    }
}
