#include "engine/http/HttpWorker.h"

#include "engine/http/HttpTransfer.h"

#include <curl/curl.h>
#include <limits>
#include <list>

/// Wakes the libraries before a worker is complete, so that at the program's end they go after it.
static void* OpenLibrary()
{
    curl_global_init(CURL_GLOBAL_DEFAULT);
    return curl_multi_init();
}

HttpWorker::HttpWorker() : m_Transfers(OpenLibrary()), m_Thread([this](std::stop_token end) { Run(std::move(end)); }) {}

HttpWorker::~HttpWorker()
{
    m_Thread.request_stop();
    curl_multi_wakeup(m_Transfers);
    m_Thread.join();
    curl_multi_cleanup(m_Transfers);
}

void HttpWorker::Start(HttpOrder order)
{
    {
        const std::lock_guard lock(m_Mutex);
        m_Orders.push_back(std::move(order));
    }
    curl_multi_wakeup(m_Transfers);
}

std::vector<HttpOrder> HttpWorker::TakeOrders()
{
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_Orders, {});
}

void HttpWorker::Run(std::stop_token end)
{
    std::list<HttpTransfer> transfers;
    while (!end.stop_requested())
    {
        for (auto& order : TakeOrders())
            transfers.emplace_back(m_Transfers, std::move(order));

        int count = 0;
        curl_multi_perform(m_Transfers, &count);
        while (const CURLMsg* message = curl_multi_info_read(m_Transfers, &count))
            HttpTransfer::Of(message->easy_handle).Finish(message->data.result);
        transfers.remove_if([](const HttpTransfer& each) { return each.IsOver(); });

        // Sleeps until a socket or the main thread has something new.
        curl_multi_poll(m_Transfers, nullptr, 0, std::numeric_limits<int>::max(), nullptr);
    }
}
