#include "engine/http/Http.h"

#include "engine/http/HttpWorker.h"
#include "engine/http/PercentEncoding.h"

static std::vector<std::weak_ptr<HttpRequest>> s_UnderWay;

static HttpHandle Send(HttpOrder order)
{
    static HttpWorker worker;
    const auto request = std::make_shared<HttpRequest>(order);
    s_UnderWay.push_back(request);
    worker.Start(std::move(order));
    return request;
}

HttpHandle Http::Get(std::string url)
{
    return Send({HttpMethod::Get, std::move(url)});
}

HttpHandle Http::GetPicture(std::string url)
{
    return Send({.Method = HttpMethod::Get, .Url = std::move(url), .WantsPicture = true});
}

HttpHandle Http::Head(std::string url)
{
    return Send({HttpMethod::Head, std::move(url)});
}

HttpHandle Http::Post(std::string url, const HttpFields& form)
{
    return Send({HttpMethod::Post, std::move(url), EncodeForm(form)});
}

HttpHandle Http::Put(std::string url, std::string file, HttpFields headers)
{
    return Send({HttpMethod::Put, std::move(url), std::move(file), std::move(headers)});
}

void Http::DeliverResults(std::chrono::microseconds patience)
{
    const auto deadline = std::chrono::steady_clock::now() + patience;
    std::erase_if(s_UnderWay, [&](const std::weak_ptr<HttpRequest>& each) {
        const auto request = each.lock();
        if (request)
            request->TakeReply(deadline);
        return !request || request->IsDone();
    });
}
