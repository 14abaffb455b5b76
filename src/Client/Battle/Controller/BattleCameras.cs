using System.Numerics;
using CameraState = Ostrevan.Client.BattleGameController.CameraState;

namespace Ostrevan.Client;

/// <summary>Chooses the shot in which a battle is seen, and tells the cameras whom they show. Where they stand is the stage's
/// affair.</summary>
sealed class BattleCameras(BattleStage stage)
{
    const int Shown = 50, ShownAboveAll = 100;

    /// <summary>Whoever is larger is seen from farther away.</summary>
    const float RoomBeforeWinner = 2.8f;

    /// <summary>Of the stage, before a model says how it wants to be seen.</summary>
    readonly Vector3[] offsets = [.. FallenCameras(stage).Select(camera => ((FollowBody)camera.Body!).Offset)];

    readonly Vector3 winnerOffset = ((FollowBody)stage.EnemyVictoryCamera.Body!).Offset;

    static VirtualCamera[] FallenCameras(BattleStage stage) => [stage.LandscapeEnemyDefeatedCamera, stage.LandscapeEpicEnemyDefeatedCamera];

    /// <summary>Of two cameras for the same shot the one that fits the enemy is chosen.</summary>
    public void Show(CameraState state)
    {
        stage.GlideWithin(state switch
        {
            CameraState.PlayerVictory or CameraState.EnemyVictory => null,
            CameraState.EnemyDefeated or CameraState.EnemyDefeatedEpicTransition => BattleStage.QuickGlide,
            _ => BattleStage.GlideToBoard,
        });
        Raise(stage.LandscapeBoardCamera, stage.LandscapeEpicBattleBoardCamera, state == CameraState.Board ? Shown : 0);
        Raise(stage.LandscapeEnemyDefeatedCamera, stage.LandscapeEpicEnemyDefeatedCamera,
            state == CameraState.EnemyDefeatedEpicTransition ? ShownAboveAll : 0);
        stage.HeroVictoryCamera.Priority = state == CameraState.PlayerVictory ? Shown : 0;
        stage.EnemyVictoryCamera.Priority = state == CameraState.EnemyVictory ? Shown : 0;
        stage.EnemyDefeatedGroup.SetCameraGroupActive(state == CameraState.EnemyDefeated, stage.IsEpic);
    }

    void Raise(VirtualCamera standard, VirtualCamera epic, int priority) =>
        (standard.Priority, epic.Priority) = stage.IsEpic ? (0, priority) : (priority, 0);

    public void Follow(BattleCharacterController player, BattleCharacterController enemy)
    {
        stage.HeroVictoryCamera.Follow = stage.HeroVictoryCamera.LookAt = player.CameraTarget!.Transform;
        stage.EnemyDefeatedGroup.SetCameraTargets([new(player.CameraTarget, 1), new(enemy.CameraTarget!, 1)]);
        LookAtWinner(enemy);
        var model = enemy.Object.GetComponent<CharacterModelData>();
        foreach (var (i, camera) in FallenCameras(stage).Index())
        {
            camera.Follow = camera.LookAt = enemy.CameraTarget!.Transform;
            if (model == null) continue;
            var size = model.DefeatCharacterSizeOverride > 0 ? model.DefeatCharacterSizeOverride / model.CharacterHeight : 1;
            ((FollowBody)camera.Body!).Offset = offsets[i] * size + model.DefeatCameraPosOffset;
            camera.Aim!.ScreenX = model.DefeatCameraAimOffset.X;
            camera.Aim.ScreenY = model.DefeatCameraAimOffset.Y;
        }
    }

    void LookAtWinner(BattleCharacterController enemy)
    {
        var camera = stage.EnemyVictoryCamera;
        camera.Follow = camera.LookAt = enemy.CameraTarget!.Transform;
        var size = MathF.Max(1, MathF.Max(enemy.CharacterWidth, enemy.CharacterHeight) / RoomBeforeWinner);
        ((FollowBody)camera.Body!).Offset = winnerOffset * size;
    }
}
