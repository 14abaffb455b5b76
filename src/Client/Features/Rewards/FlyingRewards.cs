using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A row of rewards that fly out of one place, each to its own.</summary>
public sealed class FlyingRewards : VyrnBehaviour
{
    SimpleListItem[] entries = [];
    Vector3[] places = [];
    Tween?[] flights = [];

    public required HorizontalGroup Row { get; init; }
    public float DelayBetweenRewards { get; set; } = 0.1f;
    public float FadeInDuration { get; set; } = 0.1f;
    public float MovementDuration { get; set; } = 0.25f;
    public Ease MovementEaseType { get; set; } = Ease.CubicOut;

    public ResourceChange[] Rewards { get; private set; } = [];

    /// <summary>Opens what has been won, to be put on at once. Without it rewards only explain themselves.</summary>
    public Action<ICollectable>? OnCollectablePressed { get; set; }

    /// <summary>Merged and in order, as they are to be shown.</summary>
    public static ResourceChange[] Sort(IReadOnlyList<ResourceChange> rewards)
    {
        var shown = RewardUtility.GetDisplayResourceChanges(rewards);
        RewardListMenu.ParseRewardsForDisplay(shown);
        return [.. RewardListMenu.SortRewards(shown).OfType<ResourceChange>()];
    }

    /// <summary>They stand in a row, with more room at its ends.</summary>
    public void SetData(ResourceChange[] rewards, Template cell, Member? member)
    {
        const float beside = 1, between = 0.4f;
        Rewards = rewards;
        entries = new SimpleListItem[rewards.Length];
        flights = new Tween?[rewards.Length];
        AddFlexibleSpace(beside);
        foreach (var (index, reward) in rewards.Index())
        {
            if (reward is ChangeObjectAdd added && added.IsChest())
                throw new InvalidOperationException("Chests should not be given out in quest rewards?!");
            var entry = entries[index] = InstantiateChild<SimpleListItem>(cell, Row.Transform);
            entry.SetData(reward, setSubLabelActive: false, useSmallBackgrounds: false, member);
            if (reward is ChangeObjectAdd collectable && collectable.IsCollectable())
            {
                collectable.GetCollectableVariables(out _, out var rarity, out _, out _);
                entry.BeginLoadRevealEffect(rarity);
                if (member?.GetCollectable(collectable.ResourceId) is { } won) OfferToOpen(entry, won);
            }
            AddFlexibleSpace(index + 1 < rewards.Length ? between : beside);
        }
    }

    void OfferToOpen(SimpleListItem entry, ICollectable won)
    {
        if (OnCollectablePressed is not { } open) return;
        entry.SetNotificationData(true);
        entry.SetChoiceMenuCallback(_ =>
        {
            entry.SetNotificationData(false);
            open(won);
        });
    }

    /// <summary>Nobody sees them there.</summary>
    /// <param name="start">In the row's own coordinates.</param>
    public void Gather(Vector3 start)
    {
        places = [.. entries.Select(entry => entry.Transform.LocalPosition)];
        Row.Enabled = false;
        foreach (var entry in entries) (entry.Transform.LocalPosition, entry.Alpha) = (start, 0);
    }

    /// <summary>Each is heard when the one before it has landed.</summary>
    public IEnumerator<Wait> FlyAsync()
    {
        foreach (var (index, entry) in entries.Index())
            flights[index] = Engine.Tweens.Start(entry.Transform, Tweened.LocalPosition, places[index], MovementDuration,
                new TweenOptions(MovementEaseType, Delay: DelayBetweenRewards * index, OnStart: () =>
                    FadeIn(entry), OnDone: entry.PlayEffect));
        yield return Wait.NextFrame;
        for (var index = 0; index < entries.Length; index++)
        {
            RewardAudio.PlayReveal(Rewards[index]);
            yield return Wait.For(flights[index]);
            flights[index] = null;
        }
    }

    /// <summary>All of them are where they belong.</summary>
    public void Land()
    {
        foreach (var flight in flights) flight?.Finish();
        Array.Clear(flights);
        foreach (var entry in entries)
        {
            if (entry.CanvasGroup is { } group) Engine.Tweens.Stop(group);
            entry.Alpha = 1;
        }
        Row.Enabled = true;
    }

    void AddFlexibleSpace(float weight) =>
        Row.Object.Add(new SceneObject("FlexibleSpace", new RectTransform()) { new LayoutElement { FlexibleWidth = weight } });

    void FadeIn(SimpleListItem entry)
    {
        if (entry.CanvasGroup is { } group) Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, FadeInDuration);
    }
}
