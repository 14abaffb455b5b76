using System.Numerics;

namespace Ostrevan.Client;

// The small pictures of the enemies of this wave, and of those who play along.
public sealed partial class PuzzleBattleUI
{
    const float PortraitFadeSeconds = 0.25f, SwapFadeDelay = 0.075f, RoomSeconds = 0.15f, SlideInSeconds = 0.45f, SlideOutSeconds = 0.5f,
        LeaveSeconds = 0.4f, SecondsToWaitForRemoval = 0.55f, PortraitBarSeconds = 0.4f, PortraitFlashAlpha = 0.25f, PortraitSpacing = 10;

    readonly Dictionary<int, TaskHandle> portraitRemovals = [];
    readonly RectTransform portraitRows = new();

    /// <summary>By the character's id; one that is about to come has an entry already.</summary>
    public Dictionary<int, CharacterPortrait?> CharacterPortraits { get; } = [];

    public CanvasGroup CharacterPortraitCanvasGroup { get; } = new();
    public RectTransform CoopPlayersPortraitParent { get; } = new();
    public RectTransform EnemyPortraitParent { get; } = new();
    public Label EnemiesRemainingLabel { get; } = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
    public CanvasGroup EnemiesRemainingCanvasGroup { get; } = new() { Alpha = 0 };

    public int NumEnemyPortraits => EnemyPortraitParent.Children.Count;
    public SceneObject EnemyPortraitsParent => EnemyPortraitParent.Object;

    /// <summary>Two rows on the upper rim of the board: partners from the left, enemies from the right.</summary>
    SceneObject BuildPortraits()
    {
        var remaining = new SceneObject("EnemiesRemaining",
            new RectTransform()) { EnemiesRemainingCanvasGroup, Kit.Ornament("pill"), Kit.Stretched(EnemiesRemainingLabel, 8) };
        remaining.SetActive(false);
        return new SceneObject("Portraits", portraitRows)
        {
            CharacterPortraitCanvasGroup,
            new HorizontalGroup { FillsAcross = false, Spacing = PortraitSpacing, ChildAlignment = Anchor.MiddleCenter },
            Row(CoopPlayersPortraitParent), Kit.Spacer(), Row(EnemyPortraitParent), remaining.Sized(CharacterPortrait.Size, 40),
        };

        static SceneObject Row(RectTransform place) =>
            new("Row", place)
            {
                new HorizontalGroup { Spacing = PortraitSpacing, ControlsSizes = false, ChildAlignment = Anchor.MiddleCenter },
            };
    }

    /// <summary>Who fights alone has a picture beside the name already.</summary>
    void HideSingleEnemy() => EnemyPortraitsParent.SetActive(NumEnemyPortraits > 1);

    public bool HasOrIsLoadingCharacterPortrait(int characterId) => CharacterPortraits.ContainsKey(characterId);
    public CharacterPortrait? GetCharacterPortrait(int characterId) => CharacterPortraits.GetValueOrDefault(characterId);

    // They come.

    public void AddCharacterPortait(PuzzleCharacter character, int portaitIndex, bool isPlayer)
    {
        var portrait = AddPortrait(character, isPlayer);
        portrait.BeginSetPortrait(portaitIndex, () => FadeIn(portrait, delay: 0));
    }

    public void AddCharacterPortait(
        PuzzleCharacter character, bool isPlayer, Sprite portraitImage, int elementAffinity, float elementAffinityAlpha,
        float notificationAlpha, Action<int>? onPortraitSelectedCallback)
    {
        var portrait = AddPortrait(
            character, isPlayer, elementAffinity, elementAffinityAlpha, notificationAlpha, onPortraitSelectedCallback);
        portrait.SetPortrait(portraitImage);
        FadeIn(portrait, delay: 0);
    }

    public CharacterPortrait AddCharacterPortait(PuzzleCharacter character, bool isPlayer, string portraitImageAddress, int elementAffinity,
        float elementAffinityAlpha, float notificationAlpha, Action<int>? onPortraitSelectedCallback, float delay = 0)
    {
        var portrait = AddPortrait(
            character, isPlayer, elementAffinity, elementAffinityAlpha, notificationAlpha, onPortraitSelectedCallback);
        portrait.BeginSetPortrait(portraitImageAddress, null);
        FadeIn(portrait, delay);
        return portrait;
    }

    CharacterPortrait AddPortrait(
        PuzzleCharacter character, bool isPlayer, int elementAffinity, float elementAffinityAlpha, float notificationAlpha,
        Action<int>? onSelected)
    {
        var portrait = AddPortrait(character, isPlayer);
        portrait.OnPortraitSelected = onSelected;
        portrait.SetInteractive(onSelected != null);
        if (elementAffinity != -1)
        {
            portrait.SetAffinitiesImage(elementAffinity);
            portrait.BeginSetAffinityAlpha(elementAffinityAlpha, instant: true);
        }
        portrait.BeginSetNotificationAlpha(notificationAlpha, instant: true);
        return portrait;
    }

    CharacterPortrait AddPortrait(PuzzleCharacter character, bool isPlayer)
    {
        var portrait = CharacterPortrait.Template.Instantiate(isPlayer ? CoopPlayersPortraitParent : EnemyPortraitParent);
        (portrait.Alpha, portrait.PuzzleCharacterId) = (0, character.CharacterId);
        portrait.Initialise(character);
        if (GetCharacterPortrait(character.CharacterId) is { } before)
        {
            Debug.LogWarning($"We already have a character portrait for character id {character.CharacterId}");
            before.Object.Destroy();
        }
        HideSingleEnemy();
        return CharacterPortraits[character.CharacterId] = portrait;
    }

    void FadeIn(CharacterPortrait portrait, float delay) =>
        Engine.Tweens.Start(portrait.CanvasGroup, Tweened.GroupAlpha, 1, PortraitFadeSeconds, new TweenOptions(Delay: delay));

    // They change.

    /// <param name="effects">Whether it flashes: green for any gain, red for losses.</param>
    public void UpdateCharacterPortraitHealth(PuzzleCharacter character, bool effects)
    {
        if (GetCharacterPortrait(character.CharacterId) is not { } portrait) return;
        float[] changes =
        [
            character.LifePoints.Value - portrait.DisplayValue, HealthBar.ShareOf(character.Armor) - portrait.ArmorBar!.DisplayValue,
            HealthBar.ShareOf(character.Resistance) - portrait.ResistanceBar!.DisplayValue,
        ];
        portrait.BeginSet(character, PortraitBarSeconds);
        if (!effects || changes.All(change => change == 0)) return;
        portrait.FlashPortraitColour(
            changes.Any(change => change > 0) ? new Color(0, 1, 0) : new Color(1, 0, 0), PortraitFlashAlpha, PortraitFadeSeconds);
    }

    public void BeginSetPortraitAreaAlpha(float value, float duration)
    {
        if (duration > 0) Engine.Tweens.Start(CharacterPortraitCanvasGroup, Tweened.GroupAlpha, value, duration);
        else CharacterPortraitCanvasGroup.Alpha = value;
    }

    // They strike.

    public TaskHandle? BeginPlayPortraitAttack(PuzzleBattleDamageData[] damageData, int attackingCharacterId, int targetCharacterId,
        Action<PuzzleBattleDamageData>? onHit, float timeBetweenEffects)
    {
        if (GetCharacterPortrait(attackingCharacterId) is not { } attacker || GetCharacterPortrait(targetCharacterId) is not { } target)
            return null;
        var start = EffectsArea.ToLocal(attacker.Transform.Position);
        return Engine.Tasks.Start(StrikeAsync(damageData, timeBetweenEffects, hit =>
            PlayDamageTrailEffect(hit, start, target.Transform.Position, onHit, randomDirection: -0.3f)), under: Object);
    }

    /// <param name="effectLocation">In the effects area, where the damage is shown.</param>
    public TaskHandle? BeginPlayPortraitAttackOnCharacter(
        PuzzleBattleDamageData[] damageData, int attackingCharacterId, Vector3 effectLocation,
        float directionalStrength, Action<PuzzleBattleDamageData>? onHit, float timeBetweenEffects)
    {
        if (GetCharacterPortrait(attackingCharacterId) is not { } attacker) return null;
        return Engine.Tasks.Start(StrikeAsync(damageData, timeBetweenEffects, hit => PlayDamageTrailEffect(
            hit, EffectsArea.ToLocal(attacker.Transform.Position), EffectsArea.ToWorldPoint(effectLocation), onHit, effectLocation,
            directionalStrength)), under: Object);
    }

    IEnumerator<Wait> StrikeAsync(PuzzleBattleDamageData[] damageData, float timeBetweenEffects, Action<PuzzleBattleDamageData> strike)
    {
        foreach (var hit in damageData)
        {
            strike(hit);
            yield return Wait.Seconds(timeBetweenEffects);
        }
        yield return Wait.Seconds(timeBetweenEffects);
    }

    // They give way to the next.

    public TaskHandle BeginSwapCharacterPortraits(int oldCharacterId, PuzzleCharacter newCharacter, int newRemainingEnemyCount,
        float portraitElementAffinityAlpha, float notificationAlpha, Action<int>? onPortraitSelectedCallback) => Engine.Tasks.Start(
        SwapAsync(oldCharacterId, newCharacter, newRemainingEnemyCount, portraitElementAffinityAlpha, notificationAlpha,
            onPortraitSelectedCallback),
        under: Object);

    IEnumerator<Wait> SwapAsync(
        int oldCharacterId, PuzzleCharacter next, int remaining, float affinityAlpha, float notificationAlpha, Action<int>? onSelected)
    {
        if (!CharacterPortraits.TryAdd(next.CharacterId, null))
        {
            if (affinityAlpha <= 0) yield break;
            yield return Wait.While(() => CharacterPortraits.TryGetValue(next.CharacterId, out var coming) && coming == null);
            GetCharacterPortrait(next.CharacterId)?.BeginSetAffinityAlpha(affinityAlpha, instant: false);
            GetCharacterPortrait(next.CharacterId)?.BeginSetNotificationAlpha(notificationAlpha, instant: false);
            yield break;
        }
        yield return Wait.For(BeginPlayRemoveCharacterPortrait(oldCharacterId, delay: 0, EnemyPortraitParent));
        ShowEnemiesRemaining(remaining);
        var address = AssetAddressUtility.EnemyBattlePortrait(next.CharacterProgress!.GetFileBase());
        var portrait = AddCharacterPortait(
            next, isPlayer: false, address, (int)next.CharacterProgress.ElementAffinity, affinityAlpha, notificationAlpha,
            onSelected, SwapFadeDelay);
        var place = portrait.Rectangle!;
        var size = portrait.Rectangle!.SizeDelta;
        place.SizeDelta = size with { X = 0 };
        Engine.Tweens.Start(
            portrait.PortraitGroup, Tweened.LocalPosition, new Vector3(size.X + PortraitSpacing, 0, 0), Vector3.Zero, SlideInSeconds,
            new TweenOptions(Ease.CubicOut));
        yield return Wait.For(Engine.Tweens.Start(place, Tweened.SizeDelta, size, RoomSeconds));
    }

    public void ShowEnemiesRemaining(int count)
    {
        if (count > 0)
        {
            EnemiesRemainingLabel.SetLocalizedText("[N_ENEMIES_REMAINING]", count);
            EnemiesRemainingCanvasGroup.Object.SetActive(true);
        }
        Engine.Tweens.Start(EnemiesRemainingCanvasGroup, Tweened.GroupAlpha, count > 0 ? 1 : 0, PortraitFadeSeconds,
            new TweenOptions(OnDone: () => EnemiesRemainingCanvasGroup.Object.SetActive(count > 0)));
    }

    /// <param name="portraitParentArea">Given, the others close the gap.</param>
    public TaskHandle BeginPlayRemoveCharacterPortrait(int characterId, float delay, RectTransform? portraitParentArea)
    {
        if (portraitRemovals.TryGetValue(characterId, out var running) && running.IsRunning) return running;
        return portraitRemovals[characterId] = Engine.Tasks.Start(RemoveAsync(characterId, delay, portraitParentArea), under: Object);
    }

    IEnumerator<Wait> RemoveAsync(int characterId, float delay, RectTransform? row)
    {
        if (GetCharacterPortrait(characterId) is not { } portrait) yield break;
        if (delay > 0) yield return Wait.Seconds(delay);
        if (portrait.Removing)
        {
            yield return Wait.Seconds(SecondsToWaitForRemoval);
            yield break;
        }
        portrait.Removing = true;
        var leaving = new TweenOptions(Ease.CubicIn);
        var place = portrait.Rectangle!;
        Engine.Tweens.Start(portrait.PortraitGroup, Tweened.LocalPosition, new Vector3(0, -place.Height / 2, 0), SlideOutSeconds, leaving);
        yield return Wait.For(Engine.Tweens.Start(portrait.CanvasGroup, Tweened.GroupAlpha, 0, LeaveSeconds, leaving));
        if (row != null) yield return Wait.For(Engine.Tweens.Start(place, Tweened.SizeDelta, place.SizeDelta with { X = 0 }, RoomSeconds));
        portrait.OnPortraitSelected = null;
        CharacterPortraits.Remove(characterId);
        portrait.Transform.SetParent(null);
        portrait.Object.Destroy();
        HideSingleEnemy();
    }
}
