using System.Text.RegularExpressions;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Asks for the code of a friend's room. An invitation that was copied fills it in.</summary>
public partial class BoardPvpJoinLogic
{
    private readonly ServiceWait _wait = new();

    public override void onShow()
    {
        base.onShow();
        model.roomNoLb.text = getSystemCopyBuffer(Machine.current.window.clipboard);
        model.roomNoLb.requestFocus();
        // It may be an old one: what is typed takes its place.
        model.roomNoLb.press(EditKey.SelectAll);
        model.roomNoLb.onSubmit.set(_ => join());
        if (MeetingPlace.isAlone)
            model.hintLb.text = "先和朋友连在一起，见决胜岛的说明";
        model.joinRoomBtn.setClick(_ => join());
    }

    public override void onDispose()
    {
        base.onDispose();
        _wait.giveUp();
    }

    /// <summary>The code in an invitation; empty for any other text.</summary>
    public static string getSystemCopyBuffer(string? text) => invitation().Match(text ?? "").Groups[1].Value;

    [GeneratedRegex("^【([a-zA-Z0-9]{5,20})】")]
    private static partial Regex invitation();

    private void join()
    {
        if (model.roomNoLb.text != "")
        {
            if (_wait.begin())
                EventPvpJoinRoomData.create(model.roomNoLb.text, new ResultInfo()).dispatch();
            return;
        }
        TopTextInfoLogic.refuse("对决码无效");
        model.roomNoLb.requestFocus();
    }

    [BindSysEvent]
    private void onVersionChecked(EventPvpCheckVersionData evt)
    {
        if (evt.success)
            return;
        _wait.end();
        string content = "加入房间失败，游戏版本不一致\n房间版本:" + evt.roomVersion + "\n我的版本:" + PvpSystemUtils.getVersion();
        string page = LocalSetting.config.channelGameUrl;
        if (string.IsNullOrEmpty(page))
            BoardMessageBoxLogic.show(content, "失败", "", "", null, null);
        else
            BoardMessageBoxLogic.show(content, "失败", "检查更新", "取消", () => Machine.current.openUrl(page), static () => { });
    }

    [BindSysEvent]
    private void onJoined(EventPvpJoinRoomResultData evt)
    {
        _wait.end();
        if (evt.result.code == 0)
            BoardPvpInviteLogic.enter();
        else if (evt.result.code == CLDuelResponseData.NO_ROOM && MeetingPlace.isAlone)
            BoardMessageBoxLogic.show(evt.result.message + "\n你和朋友还没有连在一起", "失败", "怎么连", "取消", MeetingPlace.explain, static () => { });
        else
            TopTextInfoLogic.refuse(evt.result.message!);
    }
}
