/*
 * Keeps the star total of a battle and plays its growth. SetChestStars draws a total at once,
 * while BeginUpdateChestStars starts a task that lets stars fly from the portrait, fills them one
 * by one and then swaps the chest. CurrentTotalChestStars takes the new total as soon as that task
 * runs, whereas ShownStars is read from the pictures and catches up as they fill. The chest comes
 * last, because its tier is counted from the stars that are full by then.
 */
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The stars that fallen enemies leave, and the chest that they make better.</summary>
public sealed partial class ChestStars : VyrnBehaviour
{
    const float NewStarScale = 1.4f, EmptyAlpha = 0.2f, ChestBackgroundAlpha = 0.5f, TrailSeconds = 0.5f, ChestSwapSeconds = 0.1f,
        SlideDown = 50;

    /// <summary>Whose stars came last.</summary>
    int chestStarUpdateCharacterId = -1;
    TaskHandle updating;

    public required PuzzleBattleUI UI { get; init; }

    public float CurrentTotalChestStars { get; private set; } = -1;

    /// <summary>Still fewer while more are on their way.</summary>
    public float ShownStars => stars.Sum(star => star.Fill.FillAmount);

    /// <summary>Shows a total at once.</summary>
    /// <param name="overrideIconAddress">Of a chest that the story gives; it is shown without stars, too.</param>
    public void SetChestStars(float chestStars, string overrideIconAddress)
    {
        CurrentTotalChestStars = chestStars;
        // A total of exactly 0 shows the bar only with a chest of the story, and a negative one
        // hides it in any case.
        SetActive(chestStars > 0 || chestStars == 0 && overrideIconAddress != "");
        ShowChest(chestStars < 0 ? "" : ChestOf(GameVariables.GetBattleChestTierFromStarValue(chestStars), overrideIconAddress));
        foreach (var star in stars)
        {
            // Each star takes what is left and passes on one less: from 2.5 the stars are given
            // 2.5, 1.5, 0.5 and then 0.
            star.Fill.FillAmount = chestStars;
            star.Back.Alpha = chestStars > 0 ? ChestBackgroundAlpha : EmptyAlpha;
            star.Back.RaycastTarget = chestStars > 0;
            chestStars = MathF.Max(chestStars - 1, 0);
        }
    }

    /// <summary>The same source twice, or less than before, changes nothing.</summary>
    public void BeginUpdateChestStars(int fromCharacterId, float newTotalChestStars, string overrideIconAddress)
    {
        // An equal total from another source still goes through, so that a chest of the story can
        // appear without new stars.
        if (fromCharacterId == chestStarUpdateCharacterId || newTotalChestStars < CurrentTotalChestStars) return;
        chestStarUpdateCharacterId = fromCharacterId;
        updating = Engine.Tasks.StartSingle(
            UpdateChestStarsAsync(fromCharacterId, newTotalChestStars, overrideIconAddress), updating, under: Object);
    }

    /// <summary>After a defeat.</summary>
    public void BeginSlideDownAndColour(float duration, Color color)
    {
        // Only the fills and the chest take the colour; the backs of the stars keep theirs.
        foreach (var picture in stars.Select(star => star.Fill).Append(chestPicture))
            Engine.Tweens.Start(picture, Tweened.Color, color, duration, new TweenOptions(Ease.CubicOut));
        Engine.Tweens.Start(
            Transform, Tweened.LocalPosition, Transform.LocalPosition - new Vector3(0, SlideDown, 0), duration,
            new TweenOptions(Ease.CircOut));
    }

    IEnumerator<Wait> UpdateChestStarsAsync(int fromCharacterId, float total, string overrideIconAddress)
    {
        // Compared before the total is overwritten: from 1.5 to 2.1 a whole star is gained, from
        // 1.2 to 1.8 none.
        AudioManager.PostEvent(MathF.Floor(CurrentTotalChestStars) < MathF.Floor(total) ? "star_upgrade" : "star_no_upgrade");
        CurrentTotalChestStars = total;
        if (total > 0 || overrideIconAddress != "") SetActive(true);
        // After the last enemy nothing flies any more.
        if (FindPortrait?.Invoke(fromCharacterId) is { Object.ActiveInHierarchy: true } portrait && UI.EffectsArea.Object.ActiveSelf)
        {
            // Measured from the pictures and not from the former total, so stars that were not yet
            // filled in count again.
            var gained = total - ShownStars;
            // With nothing to gain and no chest of the story, the filling and the chest swap are
            // left out too.
            if (gained <= 0 && overrideIconAddress == "") yield break;
            yield return Wait.For(FlyAsync(portrait, (int)MathF.Ceiling(gained)));
        }
        yield return Wait.For(FillAsync(total));
        // No full star gives tier -1 and so no chest, three give tier 2; an override address wins
        // over both.
        yield return Wait.For(SwapChestAsync(ChestOf(stars.Count(star => star.Fill.FillAmount >= 1) - 1, overrideIconAddress)));
    }

    /// <summary>From the fallen enemy's portrait into the next star that has room.</summary>
    IEnumerator<Wait> FlyAsync(RectTransform portrait, int count)
    {
        yield return Wait.While(() => UI.CharacterPortraitCanvasGroup.Alpha < 1);
        // When all stars are full, the trail goes to the chest instead.
        var goal = stars.FirstOrDefault(star => star.Fill.FillAmount < 1)?.Fill.Transform ?? chestPicture.Transform;
        var area = UI.EffectsArea;
        var arrived = false;
        // Both ends are converted into the space of the effects area. At least one trail is asked
        // for, as a chest of the story may come with no gain, and the callback ends the wait
        // below.
        UI.PlayTrailEffect(
            UI.Effects.ChestStarsTrailEffectPrefab, area.ToLocal(portrait.Position), area.ToLocal(goal.Position),
            Math.Max(count, 1), TrailSeconds,
            (_, _, _) => arrived = true, setDirectionStrength: -1, maxRandModifierPerTrail: 0.15f,
            mainImageIconAddress: AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_PuzzleBattleUI, "star"));
        yield return Wait.Until(() => arrived);
    }

    IEnumerator<Wait> FillAsync(float left)
    {
        // With 2.5 in total and the first star full, that star is passed over and takes off 1, the
        // second fills to 1, the third to 0.5, and then nothing is left.
        foreach (var star in stars)
        {
            if (left <= 0) yield break;
            if (star.Fill.FillAmount < 1)
            {
                if (star.Back.Alpha < ChestBackgroundAlpha)
                {
                    Engine.Tweens.Start(star.Back, Tweened.Alpha, ChestBackgroundAlpha, 0.1f);
                    star.Back.RaycastTarget = true;
                }
                // Only the last star to be filled slows down at its end; those before it run
                // evenly into the next.
                var ease = left <= 1 ? Ease.CircOut : Ease.Linear;
                yield return Wait.For(Engine.Tweens.Start(star.Fill, Tweened.Fill, MathF.Min(left, 1), 0.15f, new TweenOptions(ease)));
                // Not waited for, so the next star already fills while this one bounces back to
                // its size.
                if (star.Fill.FillAmount >= 1)
                    Engine.Tweens.Start(
                        star.Fill.Transform, Tweened.LocalScale, new Vector3(NewStarScale), Vector3.One, 0.3f,
                        new TweenOptions(Ease.BounceOut));
            }
            // Read after the tween has ended, so it takes off what this star now holds.
            left -= star.Fill.FillAmount;
        }
    }

    IEnumerator<Wait> SwapChestAsync(string address)
    {
        // Without an address, or with the one already set, there is no animation and only
        // ShowChest runs.
        if (address != "" && !chest.IsSetAddress(address))
        {
            UI.CreateEffect(UI.Effects.ChestStarsChestUpgradeEffectPrefab, Vector3.Zero, chestPicture.Transform);
            yield return Wait.For(Engine.Tweens.Start(chestPicture.Transform, Tweened.LocalScale, Vector3.Zero, ChestSwapSeconds));
            // Growing back is not waited for: the new picture is set right after it starts, while
            // the chest is still shrunk to nothing.
            Engine.Tweens.Start(chestPicture.Transform, Tweened.LocalScale, Vector3.One, ChestSwapSeconds);
        }
        ShowChest(address);
    }

    /// <param name="tier">Below 0 there is no chest yet.</param>
    static string ChestOf(int tier, string overrideIconAddress) => overrideIconAddress != "" ? overrideIconAddress
        : tier < 0 ? "" : RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestRegular"], tier);

    void ShowChest(string address)
    {
        if (address != "") chest.SetImageAddress(address);
        else chest.ClearImage();
        // The glow and the faint chest exclude each other, depending on whether there is an
        // address.
        glow.Object.SetActive(address != "");
        chestToCome.Enabled = address == "";
    }
}
