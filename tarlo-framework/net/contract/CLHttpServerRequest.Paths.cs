/*
 * Holds the service paths that the endpoint methods of this partial class hand to ask, one for
 * each kind of request. Go by the value, not the constant's name: proto_put_user_info, for one,
 * leads to "/game/data".
 */
namespace TarloEngine;

public partial class CLHttpServerRequest
{
    public const string proto_game_config = "/game/config";
    public const string proto_get_user_info = "/game/user/info";
    public const string proto_put_user_info = "/game/data";
    public const string proto_upload = "/game/upload";
    public const string proto_email = "/game/email";
    public const string proto_realName = "/game/user/verify";
    public const string proto_idStatus = "/game/user/idStatus";
    public const string proto_antiAddict = "/game/user/antiAddict";
    public const string proto_receivePack = "/game/receivePack";
    public const string proto_check_archive = "/game/archive/check";
    public const string proto_submit_archive = "/game/archive/submit";
    public const string proto_duel = "/game/duel";
}
