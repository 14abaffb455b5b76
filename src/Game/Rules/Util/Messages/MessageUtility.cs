namespace Ostrevan;

public static class MessageUtility
{
    /// <summary>A message with what its dialog offers, such as "Hello|Button1Text+[NO]|URL+address".
    /// Nothing is escaped: a value holds neither separator.</summary>
    public class ParameterizedMessageVariables
    {
        public const char OUTER_SEPARATER_CHAR = '|';
        public const char INNER_SEPARATER_CHAR = '+';

        static readonly ParameterizedMessageVariables DefaultValues = new();

        public string Button0Text = "[OKAY]";

        /// <summary>Called when the dialog has closed, with whether the player accepted.</summary>
        public Action<bool>? ResultsDelegate;
        public string? Message;
        public string? Button1Text;
        public string? DefaultInputText;
        public bool? ForceEnableInput;
        public string Tag = "";
        public string? DeepLink;
        public string? URL;

        public ParameterizedMessageVariables()
        {
        }

        public ParameterizedMessageVariables(string? parseString) => ParseString(parseString);

        (string Name, string? Value)[] Options =>
        [
            (nameof(Button0Text), Button0Text),
            (nameof(Button1Text), Button1Text),
            (nameof(DefaultInputText), DefaultInputText),
            (nameof(ForceEnableInput), ForceEnableInput?.ToString()),
            (nameof(Tag), Tag),
            (nameof(DeepLink), DeepLink),
            (nameof(URL), URL),
        ];

        public void ParseString(string? parsedString)
        {
            Message = parsedString;
            if (string.IsNullOrEmpty(parsedString)) return;
            var parts = parsedString.Split(OUTER_SEPARATER_CHAR);
            Message = parts[0];
            foreach (var part in parts.Skip(1))
            {
                if (part.Split(INNER_SEPARATER_CHAR) is [var name, var value]) SetOption(name, value);
            }
        }

        /// <summary>The message with every option that differs from its default.</summary>
        public string ConvertToParameterString()
        {
            var changed = Options.Except(DefaultValues.Options).Where(option => option.Value != null);
            return Message + string.Concat(
                changed.Select(option => $"{OUTER_SEPARATER_CHAR}{option.Name}{INNER_SEPARATER_CHAR}{option.Value}"));
        }

        void SetOption(string name, string value)
        {
            if (IsNamed(nameof(Button0Text))) Button0Text = value;
            else if (IsNamed(nameof(Button1Text))) Button1Text = value;
            else if (IsNamed(nameof(DeepLink))) SetDeepLink(value);
            else if (IsNamed(nameof(DefaultInputText))) DefaultInputText = value;
            else if (IsNamed(nameof(ForceEnableInput)))
                ForceEnableInput = value.Contains("true", StringComparison.OrdinalIgnoreCase);
            else if (IsNamed(nameof(Tag))) Tag = value;
            else if (IsNamed(nameof(URL))) SetUrl(value);

            bool IsNamed(string option) => name.Contains(option, StringComparison.OrdinalIgnoreCase);
        }

        void SetDeepLink(string deepLink)
        {
            if (string.IsNullOrEmpty(Button1Text)) Button1Text = "[TAKE_ME_THERE_HEADER]";
            DeepLink = deepLink;
            ResultsDelegate = isAccepted =>
            {
                if (isAccepted) GameServices.Links.FollowDeepLink(deepLink);
            };
        }

        void SetUrl(string url)
        {
            if (string.IsNullOrEmpty(Button1Text)) Button1Text = "[MORE_INFO_HEADER]";
            URL = url;
            ResultsDelegate = isAccepted =>
            {
                if (isAccepted) OpenUrl(url);
            };
        }

        static void OpenUrl(string url)
        {
            const string Warning = "[OPENING_WEB_LINK_MESSAGE]";
            if (GameServices.Texts.EntryExists(Warning))
                GameServices.Links.ConfirmAndOpenUrl(url, "[WARNING_HEADER]", Warning);
            else
                GameServices.Platform.OpenUrl(url);
        }
    }
}
