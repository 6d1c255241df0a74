#include "engine/http/HttpRequest.h"

#include "engine/http/HttpOrder.h"

HttpRequest::HttpRequest(HttpOrder& order) : Url(order.Url), m_Coming(order.Reply.get_future())
{
    order.Abort = m_Abort.get_token();
}

/// Waits for the reply until the deadline at most. An aborted request doesn't wait for the end of its transfer.
void HttpRequest::TakeReply(std::chrono::steady_clock::time_point deadline)
{
    if (m_Abort.stop_requested())
        m_Reply = HttpReply{.Error = "The request was aborted"};
    else if (m_Coming.wait_until(deadline) == std::future_status::ready)
        m_Reply = m_Coming.get();
}
