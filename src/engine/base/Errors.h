#pragma once

#include <stdexcept>
#include <string>

/// The base of the errors that the engine and the game raise; the log names an error by its class.
class Error : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// An operation that the present state doesn't allow.
class InvalidOperation : public Error
{
public:
    using Error::Error;
};

/// An index outside of its collection.
class IndexOutOfRange : public Error
{
public:
    using Error::Error;
};

/// An operation that a class doesn't offer.
class NotSupported : public Error
{
public:
    using Error::Error;
};

/// A key that a collection doesn't hold.
class MissingKey : public Error
{
public:
    using Error::Error;
};

/// A text format that its arguments can't fill.
class FormatError : public Error
{
public:
    using Error::Error;
};

/// Text or data that can't be read as what it should be.
class ParseError : public Error
{
public:
    using Error::Error;
};

/// The use of a reference to nothing, or to what has been destroyed.
class EmptyReference : public Error
{
public:
    using Error::Error;
};

/// A value that an operation can't take, with the name of the parameter.
class ArgumentError : public Error
{
public:
    ArgumentError(std::string parameter, const std::string& reason)
        : Error(reason + " (" + parameter + ")")
        , Parameter(std::move(parameter))
    {
    }

    std::string Parameter;
};
