using System.Numerics;

namespace Ostrevan.Client;

// What destroyed gems give is gathered first: mana beside the spells that it will fill, skulls below the board. It takes effect when the
// whole move has been shown. A stage has the number of its spell; the last one is that of the skulls.
public sealed partial class PuzzleBattleUI
{
    const int SkullPlaces = 5;
    const float SkullSize = 52, SkullFlightSeconds = 0.3f, SkullPopSeconds = 0.1f, SkullGoSeconds = 0.05f,
        PulseSeconds = 0.075f, PulseSize = 1.1f;

    static int SkullStage => GameVariables.Inst.MaxEquippedSpells;

    /// <summary>The colours' units take turns among their spells, from gem to gem.</summary>
    readonly int[] totalGemValuePerColor = new int[(int)ManaSourceType.Count];

    readonly SceneObject[] skullDamageIcons =
        [.. Enumerable.Range(0, SkullPlaces).Select(static _ => Kit.Icon("SA_ElementTypes[skull]", SkullSize).Object)];
    readonly RectTransform damageStagingEffectParent = new() { SizeDelta = new Vector2(SkullSize) };

    public StagingManaEffect?[] ManaStagingEffects { get; } = new StagingManaEffect?[SkullStage + 1];

    /// <summary>Lies on the lower edge of the board's frame.</summary>
    SceneObject BuildStagedSkulls()
    {
        foreach (var skull in skullDamageIcons) skull.SetActive(false);
        return new SceneObject("Skulls",
            new RectTransform
            {
                AnchorMin = new Vector2(0.5f, 0), AnchorMax = new Vector2(0.5f, 0), Pivot = new Vector2(0.5f, 1),
                SizeDelta = new Vector2((SkullPlaces + 1) * SkullSize, SkullSize),
            })
        {
            new HorizontalGroup { ChildAlignment = Anchor.MiddleCenter, ControlsSizes = false },
            skullDamageIcons, new SceneObject("More", damageStagingEffectParent),
        };
    }

    public void ResetManaCounts() => Array.Clear(totalGemValuePerColor);

    PuzzleSpellUI[] SlotsOf(PuzzleCharacter character) => character.IsPlayer ? SpellUIs : EnemyHealthDisplay.SpellUIs;

    // From the board to the stages.

    public TaskHandle BeginPlayStagingManaTrailEffect(IGameController battle, MatchData matchDestroyed, PuzzleCharacter targetCharacter,
        float maxDuration, Action? onEffectComplete = null) => Engine.Tasks.Start(
        StageAsync(battle, [.. matchDestroyed.Gems ?? []], [.. matchDestroyed.ExtraDestroyedGemInfo ?? []], targetCharacter,
            maxDuration, onEffectComplete),
        under: Object);

    public TaskHandle BeginPlayStagingManaTrailEffect(
        IGameController battle, IReadOnlyList<IPuzzleGemInfo> gemsDestroyed, PuzzleCharacter targetCharacter,
        float maxDuration, Action? onEffectComplete = null) =>
        Engine.Tasks.Start(StageAsync(battle, gemsDestroyed, [], targetCharacter, maxDuration, onEffectComplete), under: Object);

    /// <summary>Ends when the first light is on its way; without any it takes as long, so that the rhythm stays.</summary>
    IEnumerator<Wait> StageAsync(IGameController battle, IReadOnlyList<IPuzzleGemInfo> gems, IReadOnlyList<IPuzzleGemInfo> extraGems,
        PuzzleCharacter target, float maxDuration, Action? onEffectComplete)
    {
        PlayStagingManaTrailEffect(battle, target, gems);
        if (extraGems.Count > 0) yield return Wait.For(StageAsync(battle, extraGems, [], target, maxDuration, onEffectComplete: null));
        for (var passed = 0f; passed < maxDuration && !Busy; passed += Engine.Clock.Delta) yield return Wait.NextFrame;
        onEffectComplete?.Invoke();
    }

    public void PlayStagingManaTrailEffect(
        IGameController battle, PuzzleCharacter targetCharacter, IReadOnlyList<IPuzzleGemInfo> gemsDestroyed)
    {
        foreach (var gem in gemsDestroyed)
        {
            if (FindStages(gem.Color, targetCharacter) is not { Length: > 0 } stages) continue;
            var start = ToEffectsArea(battle.GetGemRenderTexturePositionFromId(gem.Id));
            var value = gem.GetGemValue();
            var first = totalGemValuePerColor[gem.Color];
            totalGemValuePerColor[gem.Color] += value;
            foreach (var units in Enumerable.Range(first, value).CountBy(unit => stages[unit % stages.Length]))
                PlayManaTrailEffect(
                    units.Key, gem.Color, start,
                    GetManaStagingEffect(units.Key, gem.Color, targetCharacter).Transform.Position, units.Value,
                    OnManaTrailArrivedAtStagingPoint);
        }
    }

    int[] FindStages(int color, PuzzleCharacter target)
    {
        if (color == (int)GemColor.Power) return target.DoesNeedSkullMatchesToAttack() ? [SkullStage] : [];
        var slots = target.IsPlayer ? ManaSourceSpellUIs : EnemyHealthDisplay.ManaSourceSpellUIs;
        return [.. (slots.SafeGet(color) ?? []).Select(slot => slot.SpellIndex)];
    }

    void OnManaTrailArrivedAtStagingPoint(int stageEffectIndex, int colorIndex, Vector3 endPosition)
    {
        if (stageEffectIndex == SkullStage && Array.Find(skullDamageIcons, icon => !icon.ActiveSelf) is { } free)
        {
            free.SetActive(true);
            Engine.Tweens.Start(
                free.Transform, Tweened.LocalScale, Vector3.Zero, Vector3.One, SkullPopSeconds, new TweenOptions(Ease.BounceOut));
            return;
        }
        if (ManaStagingEffects[stageEffectIndex] is not { } marker) return;
        marker.SetValue(marker.ManaValue + 1);
        marker.Object.SetActive(true);
        PulseStagingManaEffect(stageEffectIndex);
    }

    public void PulseStagingManaEffect(int stageEffectIndex)
    {
        if (ManaStagingEffects[stageEffectIndex] is { } marker)
            Engine.Tweens.Start(
                marker.Transform, Tweened.LocalScale, Vector3.One, new Vector3(PulseSize), PulseSeconds,
                new TweenOptions(Ease.SineOut, Loop: TweenLoop.PingPong, LoopCount: 2));
    }

    // The markers.

    public bool HasStagingManaEffect(int stageEffectIndex) => ManaStagingEffects.SafeGet(stageEffectIndex) != null;

    StagingManaEffect GetManaStagingEffect(int stageEffectIndex, int colorIndex, PuzzleCharacter character)
    {
        if (ManaStagingEffects[stageEffectIndex] is { } marker) return marker;
        var parent = stageEffectIndex == SkullStage ? damageStagingEffectParent : SlotsOf(character)[stageEffectIndex].StagingEffectParent;
        marker = InstantiatePooledChild<StagingManaEffect>(Effects.ManaStagingEffectPrefabs[colorIndex], parent);
        marker.Object.SetActive(false);
        return ManaStagingEffects[stageEffectIndex] = marker;
    }

    void ReturnMarker(int stageEffectIndex)
    {
        ObjectPoolController.Destroy(ManaStagingEffects[stageEffectIndex]?.Object);
        ManaStagingEffects[stageEffectIndex] = null;
    }

    /// <summary>Whoever falls in its own turn leaves what was gathered for its spells.</summary>
    void ReturnMarkersOfEnemy()
    {
        foreach (var slot in EnemyHealthDisplay.SpellUIs)
            if (ManaStagingEffects.SafeGet(slot.SpellIndex)?.Transform.Parent == slot.StagingEffectParent) ReturnMarker(slot.SpellIndex);
    }

    public void SetManaStagingEffectsActive(bool active)
    {
        foreach (var marker in ManaStagingEffects) marker?.Object.SetActive(active && marker.ManaValue > 0);
        foreach (var slot in SpellUIs)
            foreach (var effect in slot.InitialReadyEffects) effect.Object.SetActive(active && slot.Legal);
    }

    /// <summary>The battle was left before these could take effect.</summary>
    /// <param name="counts">By colour. The spells that share one get as much each, and the first ones the rest.</param>
    public void ShowStagedGems(int[] counts, PuzzleCharacter hero)
    {
        counts.CopyTo(totalGemValuePerColor, 0);
        for (var color = 0; color < Math.Min(counts.Length, ManaSourceSpellUIs.Length); color++)
            foreach (var (i, slot) in ManaSourceSpellUIs[color].Index())
            {
                var (share, rest) = Math.DivRem(counts[color], ManaSourceSpellUIs[color].Length);
                if (i < rest) share++;
                if (share == 0) continue;
                var marker = GetManaStagingEffect(slot.SpellIndex, color, hero);
                marker.SetValue(share);
                marker.Object.SetActive(true);
            }
        if (hero.DoesNeedSkullMatchesToAttack()) InitStagedDamageSkulls(counts.SafeGet((int)GemColor.Power, 0), hero);
    }

    /// <summary>The battle was left with skulls that have not struck yet.</summary>
    public void InitStagedDamageSkulls(int amount, PuzzleCharacter hero)
    {
        if (amount > SkullPlaces) GetManaStagingEffect(SkullStage, (int)GemColor.Power, hero);
        for (var i = 0; i < amount; i++) OnManaTrailArrivedAtStagingPoint(SkullStage, (int)GemColor.Power, default);
    }

    // From the stages into spells and blows.

    public TaskHandle BeginResolveManaPools(
        BattleActionDoMatchEffect matchAction, PuzzleCharacter character, float delay, float delayBetweenResolutions) =>
        Engine.Tasks.Start(ResolveManaPoolsAsync(matchAction, character, delay, delayBetweenResolutions), under: Object);

    IEnumerator<Wait> ResolveManaPoolsAsync(
        BattleActionDoMatchEffect matchAction, PuzzleCharacter character, float delay, float delayBetweenResolutions)
    {
        using var light = Show.Hold(Part.Light);
        if (ManaStagingEffects.Take(SkullStage).Any(marker => marker != null)) yield return Wait.Seconds(delay);
        for (var i = 0; i < SkullStage; i++)
        {
            if (!HasStagingManaEffect(i)) continue;
            var slot = SlotsOf(character)[i];
            PlayManaGainedPulseEffectPlayer(
                matchAction.ActiveCharacterManaGained![i], (int)slot.ManaSource, EffectsArea.ToLocal(slot.Transform.Position));
            slot.BeginSetManaPoolValue(character.SpellManaPools[i]);
            // What stays flies on as damage of its element.
            if (!matchAction.DamageData!.Any(hit => (int)hit.ElementType == (int)slot.ManaSource) || !character.IsPlayer)
                ReturnMarker(i);
            yield return Wait.Seconds(delayBetweenResolutions);
        }
    }

    public TaskHandle BeginResolveSkullPool(Vector3 effectEndPosition, float slideDuration) =>
        Engine.Tasks.Start(ResolveSkullPoolAsync(effectEndPosition, slideDuration), under: Object);

    /// <summary>The skulls slide together, and fly to whom they arm.</summary>
    IEnumerator<Wait> ResolveSkullPoolAsync(Vector3 effectEndPosition, float slideDuration)
    {
        var skulls = skullDamageIcons.Count(icon => icon.ActiveSelf);
        if (skulls == 0) yield break;
        using var light = Show.Hold(Part.Light);
        var start = EffectsArea.ToLocal(skullDamageIcons[0].Transform.Position);
        for (var i = skulls - 1; i >= 0; i--)
        {
            PlayDamageTrailEffectFromSkullDamageIcon(i, start, SkullGoSeconds, slideDuration * i / SkullPlaces);
            yield return Wait.Seconds(slideDuration / SkullPlaces);
        }
        PlayDamageTrailEffect(
            Effects.PlayerAttackTrailPrefab, SkullStage, elementIndex: -1, start, effectEndPosition,
            skulls + (ManaStagingEffects[SkullStage]?.ManaValue ?? 0),
            onComplete: null, randomDirectionStrength: 0, doOffset: true, SkullFlightSeconds);
        ReturnMarker(SkullStage);
        foreach (var icon in skullDamageIcons) icon.SetActive(false);
        yield return Wait.Seconds(SkullFlightSeconds);
    }

    void PlayDamageTrailEffectFromSkullDamageIcon(int skullIconIndex, Vector3 effectEndPosition, float duration, float travelTime)
    {
        var icon = skullDamageIcons[skullIconIndex].Transform;
        Engine.Tweens.Start(icon, Tweened.LocalScale, Vector3.Zero, duration);
        if (travelTime > 0)
            PlayDamageTrailEffect(
                Effects.PlayerAttackTrailPrefab, SkullStage, elementIndex: -1, EffectsArea.ToLocal(icon.Position),
                effectEndPosition, numTrails: 1,
                onComplete: null, randomDirectionStrength: 0, doOffset: false, travelTime);
    }
}
