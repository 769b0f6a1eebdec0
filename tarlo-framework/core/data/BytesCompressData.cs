namespace TarloEngine;

/// <summary>Reserved for bytes that know how they were packed; so far their readers know it.</summary>
public class BytesCompressData;
