using System.Text;

namespace Ostrevan;

// Everything that was executed, for the search after a difference between client and server.
public partial class PuzzleInstance
{
    public bool DeepActionLogging;
    public readonly StringBuilder DeepActionLogging_Log = new();

    /// <summary>The actions packed one behind the other.</summary>
    public readonly Blob DeepActionLogging_Blob = new();

    public readonly List<PuzzleInstanceAction> DeepActionLogging_Actions = [];

    void LogDeeply(PuzzleInstanceAction action)
    {
        DeepActionLogging_Log.Append(action.Stringify(0));
        DeepActionLogging_Actions.Add(action);
        DeepActionLogging_Blob.Pack(action);
    }
}
