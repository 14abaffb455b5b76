using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The figures on the table, and the cameras that show them.</summary>
sealed class BattleFighters(BattleGameController battle)
{
    const float FightingPace = 1.3f;
    const string MirroredHeroes = AssetAddressConstants.AC_Battle_Hero_Mirror;

    static readonly Template<CharacterCameraTarget> CharacterCameraTargetPrefab = new("CameraTarget", static () =>
    {
        var target = new CharacterCameraTarget();
        _ = new SceneObject("CameraTarget") { target };
        return target;
    });

    /// <summary>What is left of those who dissolve.</summary>
    static readonly Template Ashes = new("Ashes", static () =>
    {
        var ashes = Kit.Particles("Ashes", new ParticleSystem
        {
            Duration = 1.3f, Rate = 70, Space = ParticleSpace.World, StartLifetime = (0.7f, 1.5f), StartSpeed = (0.1f, 0.5f),
            StartSize = (0.05f, 0.16f), StartColor = ParticleColor.Between(Magic.Fire.Bright, Magic.Light.Bright),
            Force = new Vector3(0.3f, 1.4f, 0),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (1, new Color(0.6f, 0.2f, 0.3f, 0))),
        }, Kit.EffectMaterial("soft"));
        ashes.Add(new PoolableObject());
        ashes.Add(new ObjectLifeTime());
        return ashes;
    });

    Template? playerPrefab;

    public BattleCharacterController? PlayerBattleCharacter { get; private set; }
    public BattleCharacterController? EnemyBattleCharacter { get; private set; }
    /// <summary>Holds the enemy as it is, and as those see it who would rather not.</summary>
    public CharacterMeshSwapper? EnemyMeshSwapper { get; private set; }

    public FighterEffects Effects { get; } = new();

    BattleStage Stage => battle.Stage;

    public BattleCharacterController? Find(int characterId) =>
        characterId == battle.PlayerCharacter.CharacterId ? PlayerBattleCharacter
            : characterId == battle.EnemyCharacter.CharacterId ? EnemyBattleCharacter : null;

    /// <summary>Where effects meet a figure, in the effects area of the interface.</summary>
    public Vector3 FindEffectPlace(BattleCharacterController? figure) =>
        figure.Exists() && figure.AttachMiddleEffects.Exists()
            ? battle.TransformWorldSpaceRenderTextureSpaceToLocalSpace(figure.AttachMiddleEffects, battle.UI.EffectsArea) : Vector3.Zero;

    public void ChangeEpicMode(bool isEpicBattle)
    {
        if (Stage.IsEpic == isEpicBattle) return;
        Stage.IsEpic = isEpicBattle;
        if (PlayerBattleCharacter.Exists()) StandAt(Stage.PlayerCharacterAnchor, PlayerBattleCharacter);
    }

    /// <summary>Whoever is feared comes as they are, and somebody else with them.</summary>
    public static string AddressOf(PuzzleCharacter character)
    {
        var data = DataManager<CharacterData>.Get(character.CharacterProgress!.Id);
        var skin = character.CharacterProgress.SkinId;
        return data is { IsPhobia: true }
            ? AssetAddressUtility.CharacterPrefab(data.FileBase, skin) : CharacterPreviewDisplay.AddressOf(data, skin);
    }

    /// <param name="onLoaded">Some creatures have another model, for those who would rather not see them.</param>
    public IEnumerator<Wait> LoadEnemyModelsAsync(PuzzleCharacter enemy, Action<Template, Template?> onLoaded)
    {
        Template? model = null, replacement = null;
        yield return Wait.For(LoadModelAsync(AddressOf(enemy), loaded => model = loaded));
        if (DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id) is { IsPhobia: true, Phobia: var phobia })
            yield return Wait.For(LoadModelAsync(AssetAddressUtility.GetCharacterPhobiaPrefab(phobia), loaded => replacement = loaded));
        if (model != null) onLoaded(model, replacement);
    }

    public IEnumerator<Wait> LoadModelAsync(string address, Action<Template?> onLoaded)
    {
        var isLoaded = false;
        ClientAssetManager.Inst.BeginLoadPrefab(address, model =>
        {
            onLoaded(model);
            isLoaded = true;
        }, battle);
        yield return Wait.Until(() => isLoaded);
    }

    public void OnPlayerObjectLoaded(PuzzleCharacter puzzleCharacter, Template template)
    {
        ClientAssetManager.ReleaseAsset(playerPrefab, battle);
        playerPrefab = template;
        var model = template.Instantiate();
        PlayerBattleCharacter = SetUpFighter(model, puzzleCharacter, Stage.PlayerCharacterAnchor, isMirrored: false, dissolveIn: false);
        battle.UI.InitialisePlayerHealthDisplay(
            puzzleCharacter, Stage.PlayerCharacterAnchor, battle.WorldSpaceCamera!, battle.Rectangle!);
        battle.StatusEffects.BeginInitialise(puzzleCharacter, PlayerBattleCharacter);
        if (EnemyBattleCharacter.Exists()) OnCharactersInitialised();
    }

    /// <param name="replacement">For players who do not want to see such creatures.</param>
    /// <param name="dissolveCharacterIn">It is hidden until its entry.</param>
    public void OnEnemyObjectLoaded(PuzzleCharacter puzzleCharacter, Template template, Template? replacement, bool dissolveCharacterIn)
    {
        ChangeEpicMode(puzzleCharacter.IsEpic);
        Stage.WidthOfHuge = (template.Prototype.GetComponent<CharacterModelData>() ?? new CharacterModelData()).CharacterWidth;
        var isFirst = EnemyMeshSwapper == null;
        EnemyMeshSwapper ??= Stage.Object.AddComponent<CharacterMeshSwapper>();
        EnemyMeshSwapper.Initialize(template, replacement);
        SelectEnemyCharacter(puzzleCharacter, dissolveCharacterIn, useReplacement: replacement != null && UsesReplacement(puzzleCharacter));
        if (!isFirst) EnemyMeshSwapper.Hide();
        battle.StatusEffects.BeginInitialise(puzzleCharacter, EnemyBattleCharacter!);
    }

    bool UsesReplacement(PuzzleCharacter enemy) =>
        battle.NetMember?.GetPhobiaSettingValue(DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!.Phobia) > 0;

    /// <summary>Unless the enemy is shown as the player wants it already. The next one comes as it should by itself.</summary>
    public void ShowOtherModel()
    {
        var enemy = battle.EnemyCharacter;
        if (EnemyMeshSwapper is not { ReplacementPrefab: not null } models || models.UseReplacementModel == UsesReplacement(enemy)
            || EnemyBattleCharacter is not { } before || before.BattleCharacterId != enemy.CharacterId || enemy.IsDead)
            return;
        SelectEnemyCharacter(enemy, dissolveCharacterIn: true, useReplacement: !models.UseReplacementModel);
        enemy.DoActionOnStatusEffects((effect, _, _) =>
        {
            before.RemoveStatusEffect(effect.Id);
            EnemyBattleCharacter.AddStatusEffect(effect.Id);
        });
        EnemyBattleCharacter.PlayEntry(dissolveIn: true);
    }

    void SelectEnemyCharacter(PuzzleCharacter puzzleCharacter, bool dissolveCharacterIn, bool useReplacement)
    {
        EnemyMeshSwapper!.SetActiveModel(useReplacement);
        var isHero = CharacterData.IsInPlayerCharacterIdRange(puzzleCharacter.CharacterProgress!.Id);
        EnemyBattleCharacter = SetUpFighter(
            EnemyMeshSwapper.ActiveModel!, puzzleCharacter, Stage.EnemyCharacterAnchor, isHero, dissolveCharacterIn);
        battle.UI.InitialiseEnemyHealthDisplay(
            puzzleCharacter, Stage.EnemyCharacterAnchor, battle.WorldSpaceCamera!, battle.Rectangle!);
        battle.ListenToEnemySpells();
        if (PlayerBattleCharacter.Exists()) OnCharactersInitialised();
    }

    BattleCharacterController SetUpFighter(SceneObject model, PuzzleCharacter character, Transform anchor, bool isMirrored, bool dissolveIn)
    {
        // Players may change their mind about whom they see, and back.
        if (model.GetComponent<BattleCharacterController>() is { } known)
        {
            if (dissolveIn) known.HideUntilEntry();
            return known;
        }
        AddShadow(model);
        var fighter = model.AddComponent<BattleCharacterController>();
        fighter.InitialiseCharacter(
            model, character.CharacterProgress!.Id, Stage.CameraShake, isMirrored ? MirroredHeroes : "", isMirrored, dissolveIn,
            character.CharacterId, onVibrateController: (velocity, place) => battle.Shake.Vibrate(velocity, place, dampener: 1),
            dissolveCharacterEffectPrefab: Ashes);
        fighter.Pace = FightingPace;
        battle.Poses.ApplyTo(fighter);
        InitialiseBattleCharacter(fighter, anchor, character);
        if (fighter.AttachProjectileRight is { } muzzle)
            muzzle.Rotation = Angles.LookAlong(anchor == Stage.PlayerCharacterAnchor ? -Vector3.UnitX : Vector3.UnitX);
        if (!fighter.CameraTarget.Exists()) fighter.CameraTarget = CreateCameraTarget(fighter);
        fighter.SetUpSpellCastCameraTarget(CharacterCameraTargetPrefab);
        return fighter;
    }

    static void AddShadow(SceneObject model)
    {
        var shadow = ContactShadow.Create();
        model.Add(shadow);
        model.GetComponent<DissolveObject>()?.AddObjectToDissolve(shadow);
    }

    /// <summary>It stays where the middle of the body is at rest, so that the camera does not sway with every move.</summary>
    static CharacterCameraTarget CreateCameraTarget(BattleCharacterController fighter)
    {
        var target = CharacterCameraTargetPrefab.Instantiate(fighter.Transform);
        if (fighter.AttachMiddleEffects is { } middle) target.Transform.Position = middle.Position;
        target.Width = fighter.CharacterWidth;
        target.Height = fighter.CharacterHeight;
        return target;
    }

    void InitialiseBattleCharacter(BattleCharacterController battleCharacter, Transform anchor, PuzzleCharacter character)
    {
        StandAt(anchor, battleCharacter);
        var progress = character.CharacterProgress!;
        if (progress.GetWeapon() is { } weapon) battleCharacter.SetWeapon(weapon, force: false, useAnimationOverrides: false);
        else battleCharacter.SetWeapon(progress.GetWeaponData(), useAnimationOverrides: false);
        if (character.LifePoints.Current < 1) battleCharacter.ForceSetDead();
    }

    static void StandAt(Transform anchor, BattleCharacterController figure)
    {
        figure.Transform.SetParent(anchor, keepWorldPlacement: false);
        (figure.Transform.LocalPosition, figure.Transform.LocalAngles) = (
            PlaceOf(figure), figure.Object.GetComponent<CharacterModelData>()?.RotationOffset ?? default);
    }

    /// <summary>As seen from its anchor.</summary>
    public static Vector3 PlaceOf(BattleCharacterController figure) =>
        figure.Object.GetComponent<CharacterModelData>()?.PositionOffset ?? default;

    /// <summary>Each may reach the other, and the board.</summary>
    void OnCharactersInitialised()
    {
        foreach (var (fighter, opponent) in (ReadOnlySpan<(BattleCharacterController, BattleCharacterController)>)
            [(PlayerBattleCharacter!, EnemyBattleCharacter!), (EnemyBattleCharacter!, PlayerBattleCharacter!)])
        {
            fighter.SetOpponentEffectLocator(opponent);
            fighter.SetBoardEffectLocator(battle);
        }
        battle.Cameras.Follow(PlayerBattleCharacter!, EnemyBattleCharacter!);
    }
}
