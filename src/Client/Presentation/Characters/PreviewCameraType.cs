namespace Ostrevan.Client;

/// <summary>What a character preview is for: it chooses the stage and what of the character is seen.</summary>
public enum PreviewCameraType { HeroMenu, Bust, AttachToCameraJoint, Full, HeroProfile, Inventory }
