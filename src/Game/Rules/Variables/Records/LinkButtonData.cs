namespace Ostrevan;

public sealed partial class GameVariables
{
    public class LinkButtonData(string linkBase, string link, string overrideLinkIcon, bool secure)
    {
        /// <summary>The kind of link, from which its label and icon are named.</summary>
        public string LinkBase = linkBase;

        public string OverrideLinkIcon = overrideLinkIcon;
        public string Link = link;

        /// <summary>Open the link only when its host is one of the allowed ones.</summary>
        public bool Secure = secure;
    }
}
