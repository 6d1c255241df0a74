#pragma once

#include "web/client/HttpStatusCode.h"
#include "web/client/WebCallbacks.h"

#include <string>

/// Why a request to a web service failed.
struct WebRequestError
{
    std::string Url;
    std::string Message;               ///< what went wrong; empty when only the status tells
    ::HttpStatusCode HttpStatusCode{}; ///< 0 when no answer arrived
    bool IsInDoubt = false;            ///< it asked for a change, which may have been made all the same

    /// The message, the address without its parameters, and the status.
    std::string ToString() const;

    /// What players are told when a change fails: this text or, without one, the same; of one in doubt only that it is.
    std::string Explain(std::string failure = {}) const;

    /// The same with the whole address, which can hold secrets.
    std::string ToStringDetailed() const;

    /// The address up to its parameters.
    std::string GetUrlBase() const;

    /// The parameters of the address, from the "?" on; empty when it has none.
    std::string GetUrlParameters() const;
};

/// Takes the failure of a change: one in doubt was none if the game, which has asked by then, shows what was wanted.
OnWebError UnlessMade(std::function<bool()> isMade, std::function<void()> onMade, OnWebError onError);
