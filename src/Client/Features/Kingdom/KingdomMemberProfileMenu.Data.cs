namespace Ostrevan.Client;

public partial class KingdomMemberProfileMenu : HeroProfileMenu
{
    public new sealed class InitData(KingdomMemberInfo member) : HeroProfileMenu.InitData(member.MemberId, requestMainHero: true)
    {
        public KingdomMemberInfo SocialMemberInfo { get; } = member;
    }
}
