using System.Globalization;

namespace Ostrevan.Client;

/// <summary>What a report of a fault tells of the player and of what is open.</summary>
static class CrashContext
{
    /// <summary>What is least likely to fail comes first.</summary>
    public static IEnumerable<KeyValuePair<string, string>> Describe() => DescribeDevice().Concat(DescribeMenus()).Concat(DescribePlayer());

    static IEnumerable<KeyValuePair<string, string>> DescribeDevice()
    {
        yield return new("Controller", $"{ControllerManager.GetCurrentInputType()}");
        yield return new("ControllerName", ControllerManager.GetCurrentControllerName());
    }

    static IEnumerable<KeyValuePair<string, string>> DescribePlayer()
    {
        if (StructureController.Inst?.CurrentRoomController is not { } room) yield break;
        yield return new("ServerRoom", room.GetType().Name);
        if (room.NetMember is not { } member) yield break;
        yield return new("DeltaDNAUserId", member.AnalyticsId);
        yield return new("DeltaDNASessionId", member.AnalyticsSessionId);
        yield return new("MemberLevel", Text(member.HighestHeroLevel));
        yield return new("KingdomId", Text(member.KingdomId));
        if (member.GetActiveHero() is not { } hero) yield break;
        yield return new("MemberCharacter", Text(hero.CharacterId));
        yield return new("MemberStoryProgress", hero.StoryQuestProgress is { } story
            ? $"{story.QuestId}, {story.ProgressFlags} (c{story.ChapterIndex}p{story.PartIndex}s{story.StepIndex})" : "N/A");
    }

    static IEnumerable<KeyValuePair<string, string>> DescribeMenus() =>
        from layer in Enum.GetValues<MenuSystem.LayerType>()
        where layer <= MenuSystem.LayerType.Popup
        select KeyValuePair.Create(
            $"Active Menu ({layer})", MenuSystem.Get(layer)?.CurrentMenu is { } menu && menu.Exists() ? menu.Object.Name : "None");

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
