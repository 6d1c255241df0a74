#pragma once

#include "server/web/WebState.h"
#include "web/client/HttpStatusCode.h"

#include <map>

/// Says why a call isn't answered.
class Refusal : public Error
{
public:
    Refusal(HttpStatusCode status, const std::string& reason) : Error(reason), Status(status) {}

    const HttpStatusCode Status; ///< that goes back
};

/// The named parts of a call: of its path, query and form.
using CallFields = std::map<std::string, std::string, std::less<>>;

/// A call to the web API.
struct Call
{
    /// A field as text; empty when there is none.
    std::string Get(std::string_view name) const;

    /// A field that must be a whole number.
    int GetNumber(std::string_view name) const;

    WebState& State;
    CallFields Fields;
    std::string Body;      ///< of an upload
    Models::Player Player; ///< who calls; stored again once a POST is answered
};

/// The record with an id; a list without it ends the call.
template <class Record> std::shared_ptr<Record> Need(const Models::ListOf<Record>& records, const std::string& id)
{
    if (auto record = FindById(records, id))
        return record;
    throw Refusal(HttpStatusCode::NotFound, "There is no " + std::string(TypeOf<Record>().Name) + " '" + id + "'");
}
