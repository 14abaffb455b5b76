namespace Ostrevan.Client;

// From where the battle is seen.
public sealed partial class BattleGameController
{
    TaskHandle cameraChange;

    /// <summary>Against somebody huge, who needs more room.</summary>
    public bool IsEpicBattle => Stage.IsEpic;

    public enum CameraState
    {
        Board = 0,
        Player = 1,
        Enemy = 2,
        EnemyDefeated = 3,
        /// <summary>After it there will be more room, or less.</summary>
        EnemyDefeatedEpicTransition = 4,
        PlayerVictory = 5,
        EnemyVictory = 6,
        Count = 7,
    }

    /// <param name="delay">Seconds, in which another call may still change it.</param>
    public void UpdateCamera(CameraState cameraState, float delay = 0)
    {
        cameraChange.Kill();
        if (delay > 0) cameraChange = MecUtility.DoActionAfterDelay(this, delay, () => Cameras.Show(cameraState));
        else Cameras.Show(cameraState);
    }

    public void ChangeEpicMode(bool isEpicBattle) => Fighters.ChangeEpicMode(isEpicBattle);

    internal void FadeBoardParts(float alpha, float seconds)
    {
        FadeTo(BoardCanvasController, alpha, seconds);
        FadeTo(UI.SpellsArea, alpha, seconds);
    }

    internal static TaskHandle FadeTo(CanvasGroupController group, float alpha, float seconds) =>
        group.BeginFade(group.Alpha, alpha, seconds);
}
