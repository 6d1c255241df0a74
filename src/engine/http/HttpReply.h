#pragma once

#include "engine/render/Picture.h"

#include <utility>

/// Headers of a request or reply, or fields of a form, in their order.
using HttpFields = std::vector<std::pair<std::string, std::string>>;

/// What came back for a request.
struct HttpReply
{
    /// The value of a header, whose name may be in any case; none when the server didn't send it.
    std::optional<std::string> Header(const std::string& name) const;

    int Status = 0;    ///< 0 when no answer arrived
    std::string Error; ///< why the transfer failed; empty when it didn't, whatever the status
    HttpFields Headers;
    std::string Body;
    int64_t BytesReceived = 0;    ///< the size of the body on its way, where it may be compressed
    std::optional<Picture> Image; ///< the decoded body, when a picture was asked for and has come
};
