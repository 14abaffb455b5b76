namespace Ostrevan.Client;

/// <summary>The numbers of a gamepad that the mapping describes by itself, where the system has no description of it.</summary>
public static class InputMappingConstants
{
    public static class Layout
    {
        public static class CustomController
        {
            public const int Default = 0;
        }
    }

    public static class CustomController
    {
        public static class DualSensePS5
        {
            public const int SourceId = 0;
            public const string Name = "DualSensePS5";
            public const int Axis0 = 0, Axis1 = 1, Axis3 = 3, Axis4 = 4, Axis5 = 5, Axis6 = 6, Axis8 = 18, Axis9 = 19;
            public const int Button0 = 7, Button1 = 8, Button2 = 9, Button3 = 10, Button4 = 11, Button5 = 12, Button6 = 13, Button7 = 14,
                Button8 = 15, Button9 = 16;

            public static readonly Guid TypeGuid = new("5f0c7b0e-3a7d-4c52-9d0b-6a1c2e8f4b15");
        }
    }
}
