using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Last answers, for data that no other one has taken: a mistake in the menu that sent it.</summary>
static class WrongData
{
    public static readonly Answer Ignored = _ => true;

    /// <summary>What a row does that names nothing else.</summary>
    public static readonly Answer Shown = Refuse("Unknown data passed through with message {0}: {1}");

    /// <summary>For data that may hold a password: messages of exceptions leave this device.</summary>
    public static readonly Answer Secret = Refuse("Unknown data passed through with message {0}: {2}");

    public static readonly Answer Typed = Refuse("Unknown data type {2}");
    public static readonly Answer TypedForData = Refuse("Unknown data type for data : {2}");
    public static readonly Answer TypedForMessage = Refuse("[{0}] Unknown data type: {2}");
    public static readonly Answer FullyTypedForMessage = Refuse("[{0}] Unknown data type {3}");
    public static readonly Answer TypedForMessageData = Refuse("[{0}] Unknown data type for data : {2}");
    public static readonly Answer ShownForMessage = Refuse("[{0}] Unknown data {1} passed");
    public static readonly Answer ShownForQuotedMessage = Refuse("Unknown data for message \"{0}\": {1}");
    public static readonly Answer ShownForMessageData = Refuse("[{0}] Unknown data: {1}");
    public static readonly Answer ShownForTourney = Refuse("Unknown data {1} from Message \"{0}\"");
    public static readonly Answer NoGoal = Refuse("Unable to collect reward as Data is not in the right format!");
    public static readonly Answer NoStep = Refuse("[{0}] has unknown data type: {2}");
    public static readonly Answer NoTemplate = Refuse("Unknown Account Template data passed through with message {0}: {1}");
    public static readonly Answer NoInterstitial = Refuse("Unknown data passed through for the Seen Interstitial with message {0}: {1}");

    static Answer Refuse(string format) => call => throw new ArgumentException(
        string.Format(CultureInfo.InvariantCulture, format, call.Message, call.Data, call.Data?.GetType().Name ?? "none",
            call.Data?.GetType()));
}
