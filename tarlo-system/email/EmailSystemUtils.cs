namespace TarloSystem;

/// <summary>The player's mailbox.</summary>
public static class EmailSystemUtils
{
    /// <summary>Seconds: a month.</summary>
    private const long _keptAfterExpiry = 30 * 24 * 3600;

    private static SDEmailData save => GPlayer.data.email;

    public static EmailItem? getEmailByID(int id)
    {
        if (id != 0 && save.emailMap.get(id) is { } mail)
            return mail;
        if (save.topEmailItem?.id == id)
            return save.topEmailItem;
        Ctrl.errorLog("[mailSystemUtils.getEmailByID] 该邮件不存在！" + id);
        return null;
    }

    /// <summary>Takes over new mails. Of the pinned ones only the newest stays.</summary>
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
                save.topEmailItem = mail;
        }
    }

    public static void removeEmail(int id)
    {
        if (save.emailMap.remove(id) == null)
            Ctrl.errorLog("[mailSystemUtils.removeEmail] 该邮件不存在！" + id);
    }

    /// <summary>The mails as the board shows them. An expired one is only hidden at first: the clock may have been ahead.</summary>
    public static SList<EmailItem> getAllEmails()
    {
        var mails = new SList<EmailItem>();
        long now = UserSystemUtils.getCurServerTimeMillis() / TimeUtils.secondTime;
        foreach (int id in save.emailMap.getSortedMapKeys())
        {
            EmailItem mail = save.emailMap.get(id)!;
            // In seconds: a mail that lasts for ever would leave the range of milliseconds.
            if (mail.expire_time > now)
                mails.add(mail);
            else if (mail.expire_time < now - _keptAfterExpiry)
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
