namespace TarloEngine;

/// <summary>Keys of the local save.</summary>
public static class LocalSaveType
{
    /// <summary>In thousandths.</summary>
    public const int MusicVolume = 2;
    /// <summary>In thousandths.</summary>
    public const int SoundVolume = 3;
    public const int MusicSwitch = 4;
    public const int SoundSwitch = 5;
    public const int Language = 6;
    public static int FLowStep = 7;
    public const string VisitorUID = "visitorUID";

    /// <summary>The chosen language, in decimal.</summary>
    public const string LanguageType = "languageType";
    /// <summary>"true" once the player has accepted the privacy agreement.</summary>
    public const string PrivacyAccepted = "tarlo_privacy_eula";
    /// <summary>The last update of which the start's screens could be built.</summary>
    public const string ShownUpdate = "shownUpdate";
}
