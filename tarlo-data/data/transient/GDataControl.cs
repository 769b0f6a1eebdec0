namespace TarloData;

/// <summary>The passing records of this game; how each is made is generated from their classes.</summary>
public partial class GDataControl : DataControl;
