#pragma once

#include "engine/http/HttpOrder.h"

#include <mutex>
#include <thread>

/// Does the requests on a thread of its own; those that are under way at its end get no reply.
class HttpWorker
{
public:
    HttpWorker();
    ~HttpWorker();
    HttpWorker(const HttpWorker&) = delete;
    HttpWorker& operator=(const HttpWorker&) = delete;

    /// Begins a request.
    void Start(HttpOrder order);

private:
    void Run(std::stop_token end);
    std::vector<HttpOrder> TakeOrders();

    void* m_Transfers; // the library's list of all that it runs
    std::mutex m_Mutex;
    std::vector<HttpOrder> m_Orders;
    std::jthread m_Thread;
};
