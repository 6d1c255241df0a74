#pragma once

#include "engine/http/HttpRequest.h"

/// Sends requests to web servers. None of these calls waits for the network; whoever holds the handle looks for the
/// reply once a frame:
///
///   const auto request = Http::Get(url);
///   while (!request->IsDone())
///       co_await EndOfFrame();
class Http
{
public:
    /// Fetches what is at an address.
    static HttpHandle Get(std::string url);

    /// Fetches a picture and decodes it.
    static HttpHandle GetPicture(std::string url);

    /// Fetches only the headers of what is at an address.
    static HttpHandle Head(std::string url);

    /// Sends a form.
    static HttpHandle Post(std::string url, const HttpFields& form);

    /// Uploads a file, with headers such as its Content-Type.
    static HttpHandle Put(std::string url, std::string file, HttpFields headers);

    /// Hands the replies that have arrived to their requests; every frame starts with it. While requests are under way
    /// it waits for their replies, but no longer than the patience given.
    static void DeliverResults(std::chrono::microseconds patience = {});
};
