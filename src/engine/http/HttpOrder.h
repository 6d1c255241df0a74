#pragma once

#include "engine/http/HttpReply.h"

#include <future>
#include <stop_token>

enum class HttpMethod
{
    Get,
    Head,
    Post,
    Put
};

/// What a request sends, on its way to the thread that does it.
struct HttpOrder
{
    HttpMethod Method;
    std::string Url;
    std::string Body;
    HttpFields Headers;
    bool WantsPicture = false;
    std::promise<HttpReply> Reply;
    std::stop_token Abort;
};
