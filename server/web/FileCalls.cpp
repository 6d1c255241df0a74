#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "engine/http/PercentEncoding.h"
#include "server/web/Route.h"
#include "web/client/SlackMessage.h"

/// A kind of uploaded files.
struct FileKind
{
    std::string_view Name; ///< as the game asks for it
    std::string_view Folder;
    std::string_view Type;
};

static constexpr FileKind FILE_KINDS[] = {
    {"profile", "profiles", "image/jpeg"},
    {"screenshot", "screenshots", "image/jpeg"},
    {"log", "logs", "text/plain"},
};

/// Proves that whoever has an address for uploads got it here. Hashed twice, so that nobody can lengthen the path.
static std::string Sign(const WebState& state, const std::string& path)
{
    return Sha256(state.SigningKey + Sha256(state.SigningKey + path));
}

static Models::S3SignResponse SignUpload(Call& call)
{
    const auto kind = std::ranges::find(FILE_KINDS, call.Get("type"), &FileKind::Name);
    const auto name = call.Get("file_name");
    if (kind == std::end(FILE_KINDS) || name.empty())
        throw Refusal(HttpStatusCode::BadRequest, "There are no such files");
    const auto folder = std::string(kind->Folder);
    const auto url = *call.State.AppConfig.ApiUrl + "/files/" + folder + "/" + PercentEncode(name);
    return {url + "?signature=" + Sign(call.State, folder + "/" + name), url};
}

/// Where a file is kept; it's no path of this machine.
static std::string PathOf(const Call& call)
{
    return call.Get("folder") + "/" + call.Get("name");
}

static std::string PutFile(Call& call)
{
    if (call.Get("signature") != Sign(call.State, PathOf(call)))
        throw Refusal(HttpStatusCode::Forbidden, "The address isn't signed");
    call.State.Database.Run("INSERT OR REPLACE INTO files (path, content, changed) VALUES (?, ?, ?)",
                            {PathOf(call), Database::Bytes{call.Body}, DateTime::UtcNow().ToText()});
    return "ok";
}

static Answer GetFile(Call& call)
{
    const auto found = call.State.Database.Run("SELECT content, changed FROM files WHERE path = ?", {PathOf(call)});
    if (found.empty())
        throw Refusal(HttpStatusCode::NotFound, "There is no such file");
    const auto kind = std::ranges::find(FILE_KINDS, call.Get("folder"), &FileKind::Folder);
    return {found[0][0], std::string(kind->Type), DateTime::Parse(found[0][1]).value()};
}

/// Stands in for the chat of the developers, who read the log here.
static Answer TakeReport(Call& call)
{
    const auto message = ReadWebJson<SlackMessage>(call.Get("payload"), RECORD_KEYS);
    if (!message || message->Text.empty())
        throw Refusal(HttpStatusCode::BadRequest, "There is nothing to read");
    Log::Info("[WebServer] Report to " + message->Channel + ": " + message->Text);
    return {"ok", "text/plain"};
}

std::span<const Route> FileRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/sign_s3/sign_s3", Reply<SignUpload>, Caller::Anyone},
        {"PUT", "/files/{folder}/{name}", Reply<PutFile>, Caller::Anyone},
        {"GET", "/files/{folder}/{name}", GetFile, Caller::Anyone},
        {"POST", "/services/{team}/{hook}/{key}", TakeReport, Caller::Anyone},
    };
    return ROUTES;
}
