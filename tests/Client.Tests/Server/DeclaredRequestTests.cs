using System.Reflection;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Net;
using Reltor;
using static Ostrevan.Requests;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A request that no room answers is refused with the words for what opens later, so no screen shows that it was forgotten.
/// </summary>
public sealed class DeclaredRequestTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    /// <summary>What the server neither answers nor tells.</summary>
    static readonly Dictionary<string, string[]> unknownByReason = new()
    {
        ["It is for the logins and stores of other platforms."] =
        [
            nameof(CheckConsoleLogin), nameof(BeginSteamPurchase), nameof(GetGameCoreTokens), nameof(InitGameCoreTokens),
            nameof(SetGameCoreTokens), nameof(InitPlaystationToken), nameof(CheckPlaystationToken),
        ],
        ["Players fight together in parties only."] = [nameof(JoinBattle), nameof(FindBattlePartners), nameof(JoinCoopBattle)],
        ["No screen leads into such a battle."] =
            [nameof(StartSingleBattle), nameof(SingleBattleDone), nameof(StartRuleSetBattle), nameof(SeasonBattleDone)],
        ["AdventureGoesOn tells all that a battle on a map changes."] = [nameof(DifficultyDone), nameof(SeasonAdventureEnded)],
        ["SetPushNotifications has the same name on the wire, and is what the settings send."] = [nameof(SetPushNotificationsOfDevice)],
        ["A battle waits for its player."] = [nameof(TimeRunsOut)],
    };

    [Fact]
    public void TheServerKnowsWhatIsDeclared()
    {
        HashSet<MemberInfo> known = [.. from type in typeof(GameServer).Assembly.GetTypes()
                                        // It asks, as a client does.
                                        where (type.DeclaringType ?? type) != typeof(StoryPlayer)
                                        from method in type.GetMembers(Own).OfType<MethodBase>()
                                        from used in FindUsed(type, method)
                                        select used];
        string[] unknown = [.. Declared.Where(request => !known.Contains(request)).Select(request => request.Name)];
        string[] explained = [.. unknownByReason.Values.SelectMany(names => names)];
        var forgotten = string.Join(", ", unknown.Except(explained));
        Assert.True(forgotten == "", $"No room of the server accepts or tells {forgotten}: let one do so, or give the reason here.");
        Assert.Equal([], explained.Except(unknown));
    }

    static IEnumerable<MemberInfo> Declared =>
    [
        .. typeof(Requests).GetFields().Where(request => request.FieldType.Namespace == nameof(Reltor)),
        .. typeof(CollectableRequests).GetMethods().Where(request => request.ReturnType.Namespace == nameof(Reltor)),
    ];

    static IEnumerable<MemberInfo> FindUsed(Type type, MethodBase method) =>
        from named in SourceReferences.ReadTokens(method.GetMethodBody()?.GetILAsByteArray() ?? [])
        select method.Module.ResolveMember(
            named.Token, type.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);
}
