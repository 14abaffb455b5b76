using System.Numerics;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

// What the player has gained flies to where it is counted; what has no counter there is shown in the wallet.
public sealed partial class StructureController
{
    const int MostTrails = 10;
    const float FlightSeconds = 0.4f, MiddleSize = 200;

    /// <param name="resourceSourceArea">Where it comes from, in the world; the middle of the screen when nobody says.</param>
    /// <param name="notificationCodeBase">Names the texts that tell of each gain; empty for none.</param>
    public static void UpdateDisplayedCurrenciesWithRewards(
        IReadOnlyList<ResourceChange> rewards, Rect? resourceSourceArea = null, bool consolidateResources = true,
        string notificationCodeBase = "", bool skipWallet = false)
    {
        // Whose crystals they are is known only when they are given.
        var gains = rewards.SelectMany(change => change is ChangeIntAddFollowerCrystal { Then: { } drawn } ? drawn : [change])
            .Select(change => change.As<ChangeIntAdd>()).OfType<ChangeIntAdd>()
            .Where(gain => ResourceCache.IsCurrencyHash(gain.Hash)).ToList();
        if (consolidateResources)
            gains = [.. gains.GroupBy(gain => gain.Hash).Select(same => new ChangeIntAdd(same.Key, same.Sum(gain => gain.Value)))];
        if (notificationCodeBase != "")
            foreach (var gain in gains) Tell(notificationCodeBase, gain, Describe(notificationCodeBase, gain, gain.Value));
        var bar = Get(LayerType.Utility)?.CurrentMenu as SystemBarMenuFull;
        bar?.BeginPlayGainedCurrencies(gains, resourceSourceArea ?? MiddleOf(bar.Rectangle!), MostTrails, FlightSeconds);
        if (!skipWallet && gains.Exists(gain => bar == null || bar.GetCurrencyLabel(gain.Hash) == null)) ShowWallet(gains);
    }

    /// <inheritdoc cref="UpdateDisplayedCurrenciesWithRewards"/>
    public static void UpdateUsedDisplayedCurrencies(IReadOnlyList<ResourceChange>? changes, string notificationCodeBase)
    {
        if (changes == null) return;
        ChangeIntRemove[] costs = [.. changes.Select(change => change.As<ChangeIntRemove>()).OfType<ChangeIntRemove>()];
        if (costs.Length > 0) Tell(notificationCodeBase, costs[0], LocalizationUtility.CreateLocalizedEnumeration(
            [.. costs.Select(cost => Describe(notificationCodeBase, cost, -cost.Value))]));
        (Get(LayerType.Utility)?.CurrentMenu as SystemBarMenuFull)?.UpdateCurrencies(changes);
    }

    static string Describe(string code, ChangeIntField change, int amount) => LocalizationManager.GetText(
        $"[{code}_N]", LocalizationCodesUtility.GetResourceName(change.Hash, plural: Math.Abs(amount) != 1).Localize(), amount.Localize());

    /// <param name="shown">Gives the notice its picture and colour.</param>
    static void Tell(string code, ChangeIntField shown, string text) => GameNotificationMenu.ShowGameNotificationWithColor(
        $"[{code}_TITLE]", text, RewardUtility.GetResourceIconAddress(shown.Hash),
        AssetAddressUtility.ResourceHeaderBackground(RewardUtility.GetResourceRarityColorIndex(shown.Hash)));

    static void ShowWallet(List<ChangeIntAdd> gains)
    {
        Inst?.CurrentRoomController?.OnControllerEvent(null, MenuMessages.ShowGains.Name, gains);
    }

    static Rect MiddleOf(RectTransform screen)
    {
        var middle = screen.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle) - new Vector2(MiddleSize / 2);
        return new Rect(middle.X, middle.Y, MiddleSize, MiddleSize);
    }
}
