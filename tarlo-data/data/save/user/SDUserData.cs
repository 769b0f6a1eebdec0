namespace TarloData;

[JsonRecord]
public partial class SDUserData : BaseSaveData
{
    public CloudSaveData cloudSave = new();
    public SDTimeData timeData = new();
    public SDCurrencyData currency = new();
    public EnergyData energyData = new();
    public AdventureLevelData adventureLevelData = new();
    public SettingData settingData = new();
    public ADData adData = new();
    public SignData signData = new();
    /// <summary>The opening story has been seen.</summary>
    public bool guideOpenSceneFinish;
    /// <summary>Gift codes already used.</summary>
    public SList<string> receivePackList = new();
}
