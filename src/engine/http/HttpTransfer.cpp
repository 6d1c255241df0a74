#include "engine/http/HttpTransfer.h"

#include "engine/base/Log.h"
#include "engine/base/Regex.h"
#include "engine/base/Utf.h"

#include <curl/curl.h>

namespace
{

constexpr std::size_t MAX_BODY = 32 << 20; // in bytes; no honest reply comes near it
constexpr const char* PROTOCOLS = "http,https";

constexpr std::pair<CURLoption, long> SETTINGS[] = {
    {CURLOPT_PATH_AS_IS, true},     // a name of ".." in the path is a name, not the way up
    {CURLOPT_FOLLOWLOCATION, true}, // to the new place of what has moved
    {CURLOPT_MAXREDIRS, 10},        // else two servers could send it to and fro for ever
    {CURLOPT_CONNECTTIMEOUT, 30},   // seconds, with the look-up of the server's name
    {CURLOPT_LOW_SPEED_TIME, 60},   // seconds after which a silent server counts as gone
    {CURLOPT_LOW_SPEED_LIMIT, 1},   // bytes per second that aren't silence
    {CURLOPT_NOSIGNAL, true},       // signals are the main thread's
    {CURLOPT_QUICK_EXIT, true},     // else all transfers would wait when one ends during its name look-up
};

template <class T> T GetInfo(void* handle, CURLINFO info)
{
    T value{};
    curl_easy_getinfo(handle, info, &value);
    return value;
}

std::size_t Receive(const char* data, std::size_t, std::size_t size, void* target)
{
    auto& reply = *static_cast<HttpReply*>(target);
    if (reply.Body.size() + size > MAX_BODY)
    {
        reply.Error = "The reply is too large";
        return CURL_WRITEFUNC_ERROR;
    }
    reply.Body.append(data, size);
    return size;
}

/// Whether an address leads to this machine, which no proxy could reach.
bool IsLocal(const std::string& address)
{
    static const Regex s_Local(R"(^(\w+://)?(localhost|127(\.\d+){3}|\[::1\])(:|/|$))");
    return s_Local.Matches(address);
}

/// Scheme, host and port of an address.
std::string OriginOf(const char* address)
{
    const std::unique_ptr<CURLU, void (*)(CURLU*)> url(curl_url(), curl_url_cleanup);
    curl_url_set(url.get(), CURLUPART_URL, address, CURLU_GUESS_SCHEME);
    std::string origin;
    for (const auto part : {CURLUPART_SCHEME, CURLUPART_HOST, CURLUPART_PORT})
    {
        char* text = nullptr;
        curl_url_get(url.get(), part, &text, CURLU_DEFAULT_PORT);
        origin += ToLower(text ? text : "") + " ";
        curl_free(text);
    }
    return origin;
}

}

HttpTransfer::HttpTransfer(void* transfers, HttpOrder order)
    : m_Order(std::move(order))
    , m_Transfers(transfers)
    , m_Handle(curl_easy_init())
    , m_OnAbort(m_Order.Abort, [transfers] { curl_multi_wakeup(transfers); })
{
    for (const auto& [option, value] : SETTINGS)
        curl_easy_setopt(m_Handle, option, value);
    curl_easy_setopt(m_Handle, CURLOPT_PROTOCOLS_STR, PROTOCOLS);
    curl_easy_setopt(m_Handle, CURLOPT_REDIR_PROTOCOLS_STR, PROTOCOLS);
    curl_easy_setopt(m_Handle, CURLOPT_ACCEPT_ENCODING, ""); // all that the library can unpack

    for (const auto& [name, value] : m_Order.Headers)
        m_Headers = curl_slist_append(m_Headers, (name + ": " + value).c_str());
    curl_easy_setopt(m_Handle, CURLOPT_URL, m_Order.Url.c_str());
    if (IsLocal(m_Order.Url))
        curl_easy_setopt(m_Handle, CURLOPT_PROXY, "");
    curl_easy_setopt(m_Handle, CURLOPT_HTTPHEADER, m_Headers);
    SetMethod();

    curl_easy_setopt(m_Handle, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(m_Handle, CURLOPT_WRITEDATA, &m_Reply);
    curl_easy_setopt(m_Handle, CURLOPT_PRIVATE, this);
    curl_multi_add_handle(m_Transfers, m_Handle);
}

HttpTransfer::~HttpTransfer()
{
    curl_multi_remove_handle(m_Transfers, m_Handle);
    curl_easy_cleanup(m_Handle);
    curl_slist_free_all(m_Headers);
    if (m_Upload)
        std::fclose(m_Upload);
}

void HttpTransfer::SetMethod()
{
    const auto size = static_cast<curl_off_t>(m_Order.Body.size());
    if (size > 0)
    {
        const curl_prereq_callback check = [](void* transfer, char*, char*, int, int) {
            return static_cast<HttpTransfer*>(transfer)->MaySendBody() ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
        };
        curl_easy_setopt(m_Handle, CURLOPT_PREREQFUNCTION, check);
        curl_easy_setopt(m_Handle, CURLOPT_PREREQDATA, this);
    }
    switch (m_Order.Method)
    {
    case HttpMethod::Get:
        break;
    case HttpMethod::Head:
        curl_easy_setopt(m_Handle, CURLOPT_NOBODY, 1L);
        break;
    case HttpMethod::Post:
        curl_easy_setopt(m_Handle, CURLOPT_POSTFIELDSIZE_LARGE, size);
        curl_easy_setopt(m_Handle, CURLOPT_POSTFIELDS, m_Order.Body.data());
        curl_easy_setopt(m_Handle, CURLOPT_FRESH_CONNECT, 1L); // a used one may have ended by now
        break;
    case HttpMethod::Put:
        m_Upload = fmemopen(m_Order.Body.data(), m_Order.Body.size(), "r");
        curl_easy_setopt(m_Handle, CURLOPT_UPLOAD, 1L);
        curl_easy_setopt(m_Handle, CURLOPT_INFILESIZE_LARGE, size);
        curl_easy_setopt(m_Handle, CURLOPT_READDATA, m_Upload);
        break;
    }
}

bool HttpTransfer::MaySendBody()
{
    const auto redirects = GetInfo<long>(m_Handle, CURLINFO_REDIRECT_COUNT);
    const bool isRepeated = std::exchange(m_LastRedirects, redirects) == redirects;
    if (OriginOf(GetInfo<char*>(m_Handle, CURLINFO_EFFECTIVE_URL)) != OriginOf(m_Order.Url.c_str()))
        m_Reply.Error = "The request was sent on to another server"; // a body may hold secrets
    else if (isRepeated && m_Order.Method == HttpMethod::Post) // as the library does when a used connection breaks
        m_Reply.Error = "The connection broke before the answer";
    return m_Reply.Error.empty();
}

HttpTransfer& HttpTransfer::Of(void* handle)
{
    return *GetInfo<HttpTransfer*>(handle, CURLINFO_PRIVATE);
}

void HttpTransfer::Finish(int result)
{
    if (result != CURLE_OK && m_Reply.Error.empty())
        m_Reply.Error = curl_easy_strerror(static_cast<CURLcode>(result));

    m_Reply.Status = static_cast<int>(GetInfo<long>(m_Handle, CURLINFO_RESPONSE_CODE));
    m_Reply.BytesReceived = GetInfo<curl_off_t>(m_Handle, CURLINFO_SIZE_DOWNLOAD_T);
    curl_header* header = nullptr;
    while ((header = curl_easy_nextheader(m_Handle, CURLH_HEADER, -1, header)))
        m_Reply.Headers.emplace_back(header->name, header->value);

    if (m_Order.WantsPicture)
        Guard(nullptr, [this] { m_Reply.Image = Picture::Decode(m_Reply.Body); });
    m_Order.Reply.set_value(std::move(m_Reply));
    m_IsFinished = true;
}
