using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public class ChatRoomData(int channelMin, int channelMax, string channelName, LanguageType[] supportedLanguages)
    {
        public IntRange ChannelRange = new(channelMin, channelMax);
        public string ChannelName = channelName;
        public LanguageType[] SupportedLanguages = supportedLanguages;
    }
}
