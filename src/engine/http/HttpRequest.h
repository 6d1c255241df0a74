#pragma once

#include "engine/http/HttpReply.h"

#include <chrono>
#include <future>
#include <memory>
#include <stop_token>

struct HttpOrder;

/// A request that was sent, held by whoever waits for its reply; it ends when nobody holds it any more.
class HttpRequest
{
public:
    /// Takes the ends of an order through which its reply comes and its abort goes.
    explicit HttpRequest(HttpOrder& order);

    ~HttpRequest() { Abort(); }
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    /// Ends the request: unless it's done already, it will be from the next frame on, with an error and no status.
    void Abort() { m_Abort.request_stop(); }

    /// Whether the reply is there, which only changes at the start of a frame.
    bool IsDone() const { return m_Reply.has_value(); }

    /// What came back; asking before the request is done is an error.
    const HttpReply& Reply() const { return m_Reply.value(); }

    const std::string Url; ///< where it was sent

private:
    friend class Http;

    void TakeReply(std::chrono::steady_clock::time_point deadline);

    std::future<HttpReply> m_Coming;
    std::stop_source m_Abort;
    std::optional<HttpReply> m_Reply;
};

/// Holds a request.
using HttpHandle = std::shared_ptr<HttpRequest>;
