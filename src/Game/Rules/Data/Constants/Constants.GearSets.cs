namespace Ostrevan;

public static partial class Constants
{
    public static class GearSets
    {
        public const string Guard = "Guard";
        public const string Royal = "Royal";
        public const string Savior = "Savior";
        public const string Dwarven = "Dwarven";
        public const string Dragonguard = "Dragonguard";
        public const string Firewalker = "Firewalker";
        public const string Warlord = "Warlord";
        public const string Night = "Night";
        public const string Serpentine = "Serpentine";
        public const string Jeweled = "Jeweled";
        public const string Runic = "Runic";
        public const string Esgaard = "Esgaard";
        public const string Elven = "Elven";
        public const string Bone = "Bone";
        public const string Bloodfang = "Bloodfang";
        public const string Khazdhuli = "Khazdhuli";
        public const string Flametree = "Flametree";
        public const string Dreamhold = "Dreamhold";
        public const string Fallenorder = "Fallenorder";
        public const string Dragonsoflight = "Dragonsoflight";
        public const string CorruptedGuard = "CorruptedGuard";
        public const string Necrotic = "Necrotic";
        public const string Trarg = "Trarg";
        public const string Diraqine = "Diraqine";
        public const string Buccaneer = "Buccaneer";
        public const string Dragonking = "Dragonking";
        public const string EldritchGod = "EldritchGod";

        public static readonly string[] BaseSets =
        [
            Guard, Royal, Savior, Dwarven, Dragonguard, Firewalker, Warlord, Night, Serpentine, Jeweled,
            Runic, Esgaard, Elven, Bone, Bloodfang,
        ];

        public static readonly string[] SeasonalSets =
        [
            Khazdhuli, Flametree, Dreamhold, Fallenorder, Dragonsoflight, CorruptedGuard, Necrotic, Trarg,
            Diraqine, Buccaneer,
        ];

        public static readonly string[] LegendarySets = [Dragonking, EldritchGod];
    }
}
