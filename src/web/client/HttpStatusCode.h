#pragma once

#include "engine/base/Enumeration.h"

/// How a web server answered; rare codes have no name here.
enum class HttpStatusCode
{
    OK = 200,
    Created = 201,
    Accepted = 202,
    NoContent = 204,
    MovedPermanently = 301,
    Found = 302,
    NotModified = 304,
    BadRequest = 400,
    Unauthorized = 401,
    PaymentRequired = 402,
    Forbidden = 403,
    NotFound = 404,
    MethodNotAllowed = 405,
    NotAcceptable = 406,
    RequestTimeout = 408,
    Conflict = 409,
    Gone = 410,
    ContentTooLarge = 413,
    UnprocessableContent = 422,
    TooManyRequests = 429,
    InternalServerError = 500,
    NotImplemented = 501,
    BadGateway = 502,
    ServiceUnavailable = 503,
    GatewayTimeout = 504
};
ENUMERATION(HttpStatusCode, OK, Created, Accepted, NoContent, MovedPermanently, Found, NotModified, BadRequest,
            Unauthorized, PaymentRequired, Forbidden, NotFound, MethodNotAllowed, NotAcceptable, RequestTimeout,
            Conflict, Gone, ContentTooLarge, UnprocessableContent, TooManyRequests, InternalServerError, NotImplemented,
            BadGateway, ServiceUnavailable, GatewayTimeout)
