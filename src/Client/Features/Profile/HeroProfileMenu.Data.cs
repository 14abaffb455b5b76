namespace Ostrevan.Client;

public partial class HeroProfileMenu : VyrnMenu
{
    /// <summary>Of whoever it is.</summary>
    public static void Show(VyrnMenu menu, long memberId)
    {
        if (menu.NetMember?.MemberId == memberId) menu.Send(MenuMessages.ShowMember, memberId);
        else menu.Ask((ClientRoom room) => room.Do_RequestMemberInfo(memberId), info =>
        {
            if (info != null) menu.Send(MenuMessages.ShowMemberInfo, info);
        });
    }

    /// <summary>The player whose profile is shown: in full, or by the id, with which the menu asks the server.</summary>
    public class InitData : MenuData
    {
        /// <param name="requestMainHero">Asks for the hero whom others see, not for the one who plays.</param>
        public InitData(long memberId, bool requestMainHero = false) =>
            (MemberId, RequestData, RequestMainHero) = (memberId, true, requestMainHero);

        public InitData(Member memberOwner, long heroResourceId, Member? netMember)
            : this(new MinimalPublicMemberInfo(memberOwner, heroResourceId), netMember)
        {
        }

        /// <param name="netMember">Who looks: names that others wrote are shown as this player wants them.</param>
        public InitData(MinimalPublicMemberInfo info, Member? netMember)
        {
            MemberId = info.MemberId;
            MemberName = LocalizationUtility.GetName(info, netMember);
            IsDeveloper = info.IsDeveloper;
            PortraitFrameIndex = info.PortraitFrameIndex;
            (PlatformUserId, PlatformUsername) = (info.PlatformUserId, info.PlatformUsername);
            (MemberKingdomId, MemberKingdomJoinDate) = (info.KingdomId, info.KingdomJoinDate);
            MemberKingdomName = LocalizationUtility.GetKingdomName(info, netMember);
            HeroName = info.HeroName.GetUgcSafeString(info.MemberId, netMember, MemberName);
            (HeroCharacterId, HeroSkinId, HeroLevel) = (info.HeroCharacterId, info.HeroSkinId, info.HeroLevel);
            (HeroGearScore, HeroStats) = (info.HeroGearScore, info.HeroStats);
        }

        public bool RequestData { get; }
        public bool RequestMainHero { get; }
        public long MemberId { get; }
        public string MemberName { get; } = "";
        public bool IsDeveloper { get; }
        public int PortraitFrameIndex { get; }
        public string PlatformUserId { get; } = "";
        public string PlatformUsername { get; } = "";
        public long MemberKingdomId { get; }
        public long MemberKingdomJoinDate { get; }
        public string MemberKingdomName { get; } = "";
        public string HeroName { get; } = "";
        public int HeroCharacterId { get; }
        public int HeroSkinId { get; } = -1;
        public int HeroLevel { get; }
        public int HeroGearScore { get; }
        public CharacterStats? HeroStats { get; }
    }
}
