using System.Numerics;

namespace Ostrevan.Client;

// The fighters on the table, and the cameras that show them.
public sealed partial class BattleGameController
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
    /// <summary>Against somebody huge, who needs more room.</summary>
    public bool IsEpicBattle => Stage.IsEpic;

    BattleCameras Cameras => field ??= new BattleCameras(Stage);
    TaskHandle cameraChange;

    public enum CameraState
    {
        Board = 0,
        Player = 1,
        Enemy = 2,
        EnemyDefeated = 3,
        /// <summary>After it there will be more room, or less.</summary>
        EnemyDefeatedEpicTransition = 4,
        PlayerVictory = 5,
        Count = 6,
    }

    /// <param name="delay">Seconds, in which another call may still change it.</param>
    public void UpdateCamera(CameraState cameraState, float delay = 0)
    {
        cameraChange.Kill();
        if (delay > 0) cameraChange = MecUtility.DoActionAfterDelay(this, delay, () => Cameras.Show(cameraState));
        else Cameras.Show(cameraState);
    }

    public void ChangeEpicMode(bool isEpicBattle)
    {
        if (Stage.IsEpic == isEpicBattle) return;
        Stage.IsEpic = isEpicBattle;
        if (PlayerBattleCharacter.Exists()) StandAt(Stage.PlayerCharacterAnchor, PlayerBattleCharacter);
    }

    void OnPlayerObjectLoaded(PuzzleCharacter puzzleCharacter, Template template)
    {
        ClientAssetManager.ReleaseAsset(playerPrefab, this);
        playerPrefab = template;
        var model = template.Instantiate();
        PlayerBattleCharacter = SetUpFighter(model, puzzleCharacter, Stage.PlayerCharacterAnchor, isMirrored: false, dissolveIn: false);
        UI.InitialisePlayerHealthDisplay(puzzleCharacter, Stage.PlayerCharacterAnchor, WorldSpaceCamera!, Rectangle!);
        BeginInitialiseStatusEffects(puzzleCharacter, PlayerBattleCharacter);
        if (EnemyBattleCharacter.Exists()) OnCharactersInitialised();
    }

    /// <param name="replacement">For players who do not want to see such creatures.</param>
    /// <param name="dissolveCharacterIn">It is hidden until its entry.</param>
    void OnEnemyObjectLoaded(PuzzleCharacter puzzleCharacter, Template template, Template? replacement, bool dissolveCharacterIn)
    {
        ChangeEpicMode(puzzleCharacter.IsEpic);
        Stage.WidthOfHuge = (template.Prototype.GetComponent<CharacterModelData>() ?? new CharacterModelData()).CharacterWidth;
        var isFirst = EnemyMeshSwapper == null;
        EnemyMeshSwapper ??= Stage.Object.AddComponent<CharacterMeshSwapper>();
        EnemyMeshSwapper.Initialize(template, replacement);
        SelectEnemyCharacter(puzzleCharacter, dissolveCharacterIn, useReplacement: replacement != null && UsesReplacement(puzzleCharacter));
        if (!isFirst) EnemyMeshSwapper.Hide();
        BeginInitialiseStatusEffects(puzzleCharacter, EnemyBattleCharacter!);
    }

    bool UsesReplacement(PuzzleCharacter enemy) =>
        NetMember?.GetPhobiaSettingValue(DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!.Phobia) > 0;

    /// <summary>Unless the enemy is shown as the player wants it already. The next one comes as it should by itself.</summary>
    void ShowOtherModel()
    {
        if (EnemyMeshSwapper is not { ReplacementPrefab: not null } models || models.UseReplacementModel == UsesReplacement(EnemyCharacter)
            || EnemyBattleCharacter is not { } before || before.BattleCharacterId != EnemyCharacter.CharacterId || EnemyCharacter.IsDead)
            return;
        SelectEnemyCharacter(EnemyCharacter, dissolveCharacterIn: true, useReplacement: !models.UseReplacementModel);
        EnemyCharacter.DoActionOnStatusEffects((effect, _, _) =>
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
        UI.InitialiseEnemyHealthDisplay(puzzleCharacter, Stage.EnemyCharacterAnchor, WorldSpaceCamera!, Rectangle!);
        ListenToEnemySpells();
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
            character.CharacterId, onVibrateController: (velocity, place) =>
                VibrateController(velocity, duration: 0, delay: 0, place, vibrationMagnitudeDampener: 1),
            dissolveCharacterEffectPrefab: Ashes);
        fighter.Pace = FightingPace;
        ApplyPoses(fighter);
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
        (target.Width, target.Height) = (fighter.CharacterWidth, fighter.CharacterHeight);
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
        var model = figure.Object.GetComponent<CharacterModelData>();
        (figure.Transform.LocalPosition, figure.Transform.LocalAngles) = (
            model?.PositionOffset ?? default, model?.RotationOffset ?? default);
    }

    /// <summary>Each may reach the other, and the board.</summary>
    void OnCharactersInitialised()
    {
        foreach (var (fighter, opponent) in (ReadOnlySpan<(BattleCharacterController, BattleCharacterController)>)
            [(PlayerBattleCharacter!, EnemyBattleCharacter!), (EnemyBattleCharacter!, PlayerBattleCharacter!)])
        {
            fighter.SetOpponentEffectLocator(opponent);
            fighter.SetBoardEffectLocator(this);
        }
        Cameras.Follow(PlayerBattleCharacter!, EnemyBattleCharacter!);
    }
}
