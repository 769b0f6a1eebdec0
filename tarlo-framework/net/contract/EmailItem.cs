namespace TarloEngine;

/// <summary>A mail, as the service sends it and as the save keeps it.</summary>
[JsonRecord]
public partial class EmailItem
{
    public int id;
    public string? title;
    public string? subtitle;
    public string? content;
    /// <summary>1 or more: pinned to the top of the list.</summary>
    public int is_top;
    public long create_time;
    /// <summary>End of validity, in seconds.</summary>
    public long expire_time;
    public EmailItemAttachment[]? attachment;
    /// <summary>Not read yet.</summary>
    public bool is_new;
    /// <summary>The attachments have been taken.</summary>
    public bool is_draw;
}

[JsonRecord]
public partial class EmailItemAttachment
{
    /// <summary>A decimal id.</summary>
    public string? configId;
    public int count;
    public int resType;
}

public class EmailData
{
    public int maxId;
    public EmailItem? emailList;
}
