using TarloEngine;

namespace Tarlo.Service.Settings;

/// <summary>The mails to all players. Ids only grow, since games ask for what is newer than their newest.</summary>
internal sealed class MailList
{
    public List<EmailItem> mails = [];

    public static MailList makeDefault() => new()
    {
        mails =
        [
            new EmailItem
            {
                id = 1,
                title = "欢迎来到宝库",
                subtitle = "给守门人的见面礼",
                content = "天空中散落着许多失物，精灵们正等你带它们回家。\n这是一点见面礼，祝你旅途愉快！",
                create_time = 20261222,
                expire_time = 4102444800,
                attachment =
                [
                    new EmailItemAttachment { resType = 1, configId = "10001", count = 500 },
                    new EmailItemAttachment { resType = 1, configId = "20001", count = 20 },
                ],
            },
        ],
    };
}
