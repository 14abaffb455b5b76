namespace Ostrevan;

/// <summary>How far the player has come in the prologue.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Prologue+RoomInfo")]
public sealed class PrologueRoomInfo
{
    [BlobPack] public int CurrentStepIndex;

    public PrologueRoomInfo() { }

    public PrologueRoomInfo(int currentStepIndex) => CurrentStepIndex = currentStepIndex;
}
