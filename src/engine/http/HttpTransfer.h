#pragma once

#include "engine/http/HttpOrder.h"

#include <cstdio>
#include <functional>

struct curl_slist;

/// One request in the hands of the library.
class HttpTransfer
{
public:
    /// Begins a request among the transfers that the library runs.
    HttpTransfer(void* transfers, HttpOrder order);
    ~HttpTransfer();
    HttpTransfer(const HttpTransfer&) = delete;
    HttpTransfer& operator=(const HttpTransfer&) = delete;

    /// The transfer that the library's handle belongs to.
    static HttpTransfer& Of(void* handle);

    /// Hands over the reply, given how the library says that it went.
    void Finish(int result);

    /// Whether nobody waits for the reply any more.
    bool IsOver() const { return m_IsFinished || m_Order.Abort.stop_requested(); }

private:
    void SetMethod();

    /// Whether the body may go out now: only to the server that it was meant for, and a form only once to each address.
    /// If not, the reply says why.
    bool MaySendBody();

    HttpOrder m_Order;
    HttpReply m_Reply;
    bool m_IsFinished = false;
    long m_LastRedirects = -1; // before the body was last sent
    void* m_Transfers;
    void* m_Handle;
    curl_slist* m_Headers = nullptr;
    std::FILE* m_Upload = nullptr;
    std::stop_callback<std::function<void()>> m_OnAbort;
};
