namespace Ostrevan;

public static partial class HelperExtensions
{
    public const int KingdomSettingsFlag_None = 0;
    public const int KingdomSettingsFlag_InviteOnly = 1;
    public const int KingdomSettingsFlag_PvP = 2;
    public const int KingdomSettingsFlag_PvE = 4;
    public const int KingdomSettingsFlag_Casual = 8;
    public const int KingdomSettingsFlag_NewbieFriendly = 16;
    public const int KingdomSettingsFlag_Leveling = 32;

    public static int AsInt(this Kingdom.KingdomSettingsFlag flag) => (int)flag;

    /// <summary>Whether every bit of the flag is set.</summary>
    public static bool HasFlag(this int flags, int flag) => (flags & flag) == flag;
}
