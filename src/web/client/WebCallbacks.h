#pragma once

#include <functional>
#include <memory>

struct WebRequestError;

namespace Velunor::Api::Models
{
}

/// The records of the web API.
namespace Models = Velunor::Api::Models;

/// Takes the record of a reply, to use and to keep: it is nobody else's.
template <class T> using OnRecord = std::function<void(std::shared_ptr<T>)>;

/// Takes the reason why a request failed.
using OnWebError = std::function<void(const WebRequestError&)>;
