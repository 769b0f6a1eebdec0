namespace TarloSystem;

/// <summary>The player's mailbox.</summary>
public static class EmailSystemUtils
{
    /// <summary>Seconds.</summary>
    private const long _month = 30 * 24 * 3600;

    private static SDEmailData save => GPlayer.data.email;

    /// <summary>In seconds, as mails count: one that lasts for ever would leave the range of milliseconds.</summary>
    private static long now => UserSystemUtils.getCurServerTimeMillis() / TimeUtils.secondTime;

    public static EmailItem? getEmailByID(int id)
    {
        if (id != 0 && save.emailMap.get(id) is { } mail)
            return mail;
        if (save.topEmailItem?.id == id)
            return save.topEmailItem;
        Ctrl.errorLog("[mailSystemUtils.getEmailByID] 该邮件不存在！" + id);
        return null;
    }

    /// <summary>Something in it hasn't been taken yet.</summary>
    public static bool isWaiting(EmailItem mail) => !mail.is_draw && mail.attachment is { Length: > 0 };

    /// <summary>Takes over new mails. Of the pinned ones only the newest stays at the top.</summary>
    public static void addEmail(CleMailResponseDataData reply)
    {
        foreach (EmailItem mail in reply.data ?? [])
        {
            if (mail == null || mail.id <= 0 || save.emailMap.contains(mail.id) || save.topEmailItem?.id == mail.id)
                continue;
            save.maxId = Math.Max(save.maxId, mail.id);
            mail.is_new = true;
            if (mail.is_top < 1)
                save.emailMap.put(mail.id, mail);
            else if (save.topEmailItem == null || save.topEmailItem.id < mail.id)
            {
                unpin(save.topEmailItem);
                save.topEmailItem = mail;
            }
            else
                unpin(mail);
        }
    }

    /// <summary>A letter of the game itself. Those of the service have ids above 0.</summary>
    public static void write(string title, string subtitle, string content)
    {
        int id = -1;
        while (save.emailMap.contains(id))
            id--;
        // Right after the start the rules' clock still stands where the player left.
        long written = DateControl.getServerTimeSeconds();
        save.emailMap.put(id, new EmailItem { id = id, title = title, subtitle = subtitle, content = content, expire_time = written + _month, is_new = true });
    }

    /// <summary>What still waits in a pinned mail isn't lost with its place.</summary>
    private static void unpin(EmailItem? mail)
    {
        if (mail == null || !isWaiting(mail))
            return;
        mail.is_top = 0;
        // Pinned it didn't expire.
        mail.expire_time = Math.Max(mail.expire_time, now + _month);
        save.emailMap.put(mail.id, mail);
    }

    public static void removeEmail(int id)
    {
        if (save.emailMap.remove(id) == null)
            Ctrl.errorLog("[mailSystemUtils.removeEmail] 该邮件不存在！" + id);
    }

    /// <summary>
    /// The mails as the board shows them. An expired one is only hidden: the clock may have been ahead. It goes after a while, unless
    /// something waits in it.
    /// </summary>
    public static SList<EmailItem> getAllEmails()
    {
        var mails = new SList<EmailItem>();
        foreach (int id in save.emailMap.getSortedMapKeys())
        {
            EmailItem mail = save.emailMap.get(id)!;
            if (mail.expire_time > now)
                mails.add(mail);
            else if (mail.expire_time < now - _month && !isWaiting(mail))
                save.emailMap.remove(id);
        }
        mails.sort((a, b) => a.is_new != b.is_new ? (a.is_new ? -1 : 1) : b.id - a.id);
        if (save.topEmailItem != null)
            mails.unshift(save.topEmailItem);
        return mails;
    }

    public static bool isValidEmail(EmailItem mail) => mail.is_top >= 1 || mail.is_new;

    public static int getValidEmailCount() => getAllEmails().Count(mail => mail.is_new);
}
